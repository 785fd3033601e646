/*
 * Searches products by a scanned name and settles on one only if the match is unambiguous.
 */
import { answered, type Result } from '@/core/network/result';
import type { Product } from '@/features/product/data/Product';
import { ProductRepository } from '@/features/product/data/ProductRepository';

export class DocScannerProductSearch {
  private readonly repository = new ProductRepository();

  getSearchedProducts(name: string) {
    return this.repository.getProducts(true, undefined, name, 0, undefined, 10);
  }

  /** The product of a scanned name, where the search finds just one. */
  async findProduct(name: string): Promise<Result<Product | null>> {
    const answer = await this.getSearchedProducts(name);
    if (!answer.success) return answer;
    // Looking at two hits is enough: one alone is the product, while none, or two and more, give
    // null. A failed search is returned as a failure, not as null.
    const [first, second] = answer.data.content ?? [];
    return answered(first && !second ? first : null);
  }
}
