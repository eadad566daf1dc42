namespace Plumefrolic;

/// <summary>
/// Opens the chat during a round. Hidden in practice and lessons, which are played alone, and for guests, who can't chat.
/// </summary>
public sealed class UIChatButton : UIGameBase
{
    static bool IsAvailable => !Room.IsGameTipMode && !Room.IsBuiltInTutorialMode && Login.teamName != ""
        && (Room.IsShared || Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE);

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && IsAvailable;
    }

    public void OnClickChat() => UIWindowManager.Instance?.ShowChatPopup(CHAT_CONTENT.CHANNEL);
}
