namespace Vantora.Core;

using System.Security.Cryptography;
using System.Text;

/// <summary>Every application has a link scheme of its own, made from its identifier.</summary>
public static class DeepLinkSchemeUtility
{
    public static string Compute(string? schemeLabel) =>
        "vantora" + Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(schemeLabel ?? "")).AsSpan(0, 4));
}
