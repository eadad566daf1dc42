using System.Collections;
using System.Net.NetworkInformation;

namespace Plumefrolic;

/// <summary>Shows testers how the device is connected.</summary>
public sealed class InternetReachability : Component
{
    public Q4Text reachabilityText;

    protected override void OnStarted() => StartRoutine(ShowContinuously());

    IEnumerator ShowContinuously()
    {
        while (true)
        {
            reachabilityText.text = GetConnectionType();
            yield return Wait.RealSeconds(1f);
        }
    }

    static string GetConnectionType()
    {
        NetworkInterface[] links = [.. NetworkInterface.GetAllNetworkInterfaces().Where(link =>
            link.OperationalStatus == OperationalStatus.Up && link.NetworkInterfaceType != NetworkInterfaceType.Loopback)];
        bool isMobile = links.All(link => link.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2);
        return links.Length == 0 ? "disconnect" : isMobile ? "3G or LTE" : "Wi-Fi";
    }
}
