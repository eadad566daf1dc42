namespace Plumefrolic;

/// <summary>What the game asks of the device itself.</summary>
public static class NativePlugin
{
    /// <summary>Shows a notice that isn't part of the game, and waits for nothing.</summary>
    public static void ShowAlert(string message)
    {
        if (UIWindowManager.Instance is { } windows) windows.ShowMessagePopup(message, onConfirmCallback: Q4.Assert.Next);
        else Q4.Assert.Next();
    }
}
