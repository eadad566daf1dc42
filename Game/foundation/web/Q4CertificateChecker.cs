using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Q4;

/// <summary>
/// For web requests that must reach our own server: beside a valid certificate, it wants the public key that the game's tables name. Give
/// <see cref="Validate"/> to the handler of the request.
/// </summary>
public static class Q4CertificateChecker
{
    public static bool Validate(HttpRequestMessage request, X509Certificate2? certificate, X509Chain? chain, SslPolicyErrors errors) =>
        errors == SslPolicyErrors.None && certificate is not null && HasPinnedKey(certificate);

    public static bool HasPinnedKey(X509Certificate2 certificate)
    {
        string pinned = CGlobalData.Instance.globalDataValue?.pinningKey ?? "";
        return pinned.Length > 0 && CUtil.CryptoCertificate(false, pinned) == certificate.GetPublicKeyString();
    }
}
