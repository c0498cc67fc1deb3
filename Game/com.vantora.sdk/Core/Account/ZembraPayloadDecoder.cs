namespace Vantora.Core;

using System.Text;

/// <summary>The cloud-play platform hands its answer over as Base64 of JSON.</summary>
public static class ZembraPayloadDecoder
{
    public static string DecodeBase64ToUtf8(string? rawPayload)
    {
        if (string.IsNullOrWhiteSpace(rawPayload))
            throw new ArgumentException("Zembra raw payload is empty.", nameof(rawPayload));
        return Encoding.UTF8.GetString(Convert.FromBase64String(rawPayload));
    }

    public static T? DecodeAndDeserialize<T>(string? rawPayload, IJsonSerializer? jsonSerializer = null) =>
        (jsonSerializer ?? new DefaultJsonSerializer()).Deserialize<T>(DecodeBase64ToUtf8(rawPayload));
}
