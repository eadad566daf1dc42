using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Q4;

/// <summary>
/// For web requests that must reach our own server: besides a valid certificate, it requires the public key from the game's tables. Pass
/// <see cref="Validate"/> to the request's handler.
/// </summary>
public static class Q4CertificateChecker
{
    public static bool Validate(HttpRequestMessage request, X509Certificate2? certificate, X509Chain? chain, SslPolicyErrors errors) =>
        errors == SslPolicyErrors.None && certificate is not null && HasPinnedKey(certificate);

    public static bool HasPinnedKey(X509Certificate2 certificate)
    {
        string pinnedKey = CGlobalData.Instance.globalDataValue?.pinningKey ?? "";
        return pinnedKey.Length > 0 && CUtil.CryptoCertificate(false, pinnedKey) == certificate.GetPublicKeyString();
    }
}
