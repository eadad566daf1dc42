/*
 * Opens a confirmation popup, and ends the game only from its confirm callback.
 */
namespace Plumefrolic;

/// <summary>Asks whether to leave the round.</summary>
public sealed class UIPauseButton : UIGameBase
{
    public void OnPause() => UIWindowManager.Instance?.ShowPopupConfirm(UIWindowBase.EnumUIWindowType.inGamePopup,
        "ROUND_LEAVE_TITLE", "ROUND_LEAVE_TEXT", confirmCallback: static _ => CEngine.Instance!.EndGame());
}
