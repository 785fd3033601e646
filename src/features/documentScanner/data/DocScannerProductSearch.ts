import { ProductRepository } from '@/features/product/data/ProductRepository';

export class DocScannerProductSearch {
  private readonly repository = new ProductRepository();

  getSearchedProducts(name: string) {
    return this.repository.getProducts(true, undefined, name, 0, undefined, 10);
  }

  /** The product of a scanned name, where the search finds just one. */
  async findProduct(name: string) {
    const found = (await this.getSearchedProducts(name)).data?.content;
    return found?.length === 1 ? found[0] : undefined;
  }
}
