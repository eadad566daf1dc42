namespace Plumefrolic;

/// <content>Players who stand nearby. Only phones find each other: a desktop sees nobody, and says nothing of itself.</content>
public static partial class NativePlugin
{
    /// <param name="message">By which others would know the player.</param>
    public static void SearchBluetooth(string message) { }

    public static void StopBluetooth() { }

    public static void DisableBluetooth() { }
}
