/*
 * Read loads the whole body, checks its type and encoding, and only then parses it into the
 * dictionary from which Call takes its fields. Every failure it recognizes becomes a Refusal with
 * NotCorrectParams.
 */
using System.Net;
using System.Text;
using System.Text.Unicode;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Backend;

/// <summary>Reads a request's fields. Anything but a small URL-encoded form in UTF-8 is refused.</summary>
public static class Form
{
    public const int MostBytes = 256 * 1024;
    private const int MostFields = 16;
    private const int LongestName = 64;

    public static async Task<Dictionary<string, string>> Read(HttpRequest request)
    {
        if (request.ContentLength > MostBytes)
            throw new Refusal(ErrorCode.NotCorrectParams);
        try
        {
            using var body = new MemoryStream();
            await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted);
            byte[] bytes = body.ToArray();
            // A request without a body or type is valid and simply has no fields.
            if (bytes.Length == 0 && request.ContentType == null)
                return [];
            // The check runs on the percent-decoded bytes, so %FF is refused. Decoding to a string
            // would silently put replacement characters there.
            if (!IsFormType(request.ContentType) || !Utf8.IsValid(WebUtility.UrlDecodeToBytes(bytes, 0, bytes.Length)))
                throw new Refusal(ErrorCode.NotCorrectParams);
            // Exceeding a limit throws InvalidDataException, which is turned into a refusal below.
            using var reader = new FormReader(Encoding.UTF8.GetString(bytes))
            {
                ValueCountLimit = MostFields,
                KeyLengthLimit = LongestName,
                ValueLengthLimit = MostBytes,
            };
            // Repeated names are joined with a comma: a=1&a=2 gives "1,2", which Call won't read
            // as a number.
            return reader.ReadForm().ToDictionary(field => field.Key, field => field.Value.ToString());
        }
        catch (Exception e) when (e is InvalidDataException or BadHttpRequestException)
        {
            throw new Refusal(ErrorCode.NotCorrectParams);
        }
    }

    /// <summary>
    /// A missing type fails to parse and is refused; a missing charset is accepted.
    /// </summary>
    private static bool IsFormType(string? contentType) =>
        MediaTypeHeaderValue.TryParse(contentType, out MediaTypeHeaderValue? type)
        && type.MediaType.Equals("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase)
        && (!type.Charset.HasValue || type.Charset.Equals("utf-8", StringComparison.OrdinalIgnoreCase));
}
