namespace Plumefrolic;

/// <content>Players who stand nearby: on a desktop, those in the same house.</content>
public static partial class NativePlugin
{
    static HouseCall? call;

    /// <summary>Lets others in the house know of the player, and looks for them, until told to stop.</summary>
    /// <param name="message">By which they know him: the name, a colon and the key.</param>
    /// <returns>False if nobody can be heard.</returns>
    public static bool SearchBluetooth(string message)
    {
        StopBluetooth();
        call = new HouseCall(message);
        return !call.IsDeaf;
    }

    /// <summary>Tells the friends' menu who has come and who has gone.</summary>
    public static void HearBluetooth()
    {
        if (call is null || UIWindowManager.Instance?.GetMenu<UI_Friend>() is not { } menu) return;
        call.Hear(menu.FoundBluetoothUser, menu.LostBluetoothUser);
    }

    public static void StopBluetooth()
    {
        call?.Dispose();
        call = null;
    }
}
