export interface HttpRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string | FormData;
  /** In milliseconds. */
  timeout: number;
}

/** Sends a request and gives the answer, whatever its status. Fails only when there is none. */
export function send({ method, url, headers, body, timeout }: HttpRequest) {
  return new Promise<{ status: number; body: string }>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    request.timeout = timeout;
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onerror = () => reject(new Error('No answer'));
    request.ontimeout = () => reject(new Error('No answer in time'));
    request.send(body);
  });
}
