namespace Plumefrolic;

/// <summary>Leads from the round to what others say. Practice and lessons are for one alone, and guests can't join in.</summary>
public sealed class UIChatButton : UIGameBase
{
    static bool HasOthers => !Room.IsGameTipMode && !Room.IsBuiltInTutorialMode && Login.teamName != ""
        && (Room.IsShared || Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE);

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && HasOthers;
    }

    public void OnClickChat() => UIWindowManager.Instance?.ShowChatPopup(CHAT_CONTENT.CHANNEL);
}
