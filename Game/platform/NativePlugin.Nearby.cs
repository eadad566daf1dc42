namespace Plumefrolic;

/// <content>Finds players nearby: on a desktop, those in the local network.</content>
public static partial class NativePlugin
{
    static LanDiscovery? discovery;

    /// <summary>Announces the player in the local network and looks for others, until stopped.</summary>
    /// <param name="message">Identifies the player: the name, a colon and the key.</param>
    /// <returns>False if the network port isn't available.</returns>
    public static bool SearchBluetooth(string message)
    {
        StopBluetooth();
        discovery = new LanDiscovery(message);
        return !discovery.IsPortTaken;
    }

    /// <summary>Tells the friends menu which players have appeared and which have gone.</summary>
    public static void UpdateNearbyPlayers()
    {
        if (discovery is null || UIWindowManager.Instance?.GetMenu<UI_Friend>() is not { } menu) return;
        discovery.Update(menu.FoundBluetoothUser, menu.LostBluetoothUser);
    }

    public static void StopBluetooth()
    {
        discovery?.Dispose();
        discovery = null;
    }
}
