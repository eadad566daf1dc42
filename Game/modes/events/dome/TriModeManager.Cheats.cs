namespace Q4;

/// <content>Lets testers see the content of a week at any time.</content>
public sealed partial class TriModeManager
{
    /// <summary>Requests the friends' positions again. They are shown on the way up.</summary>
    [CheatMenu("Cheat/2_TriMode/Get FriendList")]
    static void CheatTriModeFriendList() => Dome.SendFriendLocationInfo();

    [CheatMenu("Cheat/2_TriMode/Set Event", Help = "True for the easier hours, False for others")]
    static void CheatTriModeSetEvent(string isOn)
    {
        Dome.triModeControl.ForcedEvent = bool.Parse(isOn);
        Changes.Mark();
    }

    [CheatMenu("Cheat/2_TriMode/Show Quest Popup", Help = "The stop, from 1")]
    static void CheatPlayQuestOpenPopup_TRIMODE(string stageID)
    {
        Dome.CurrentStage = Dome.GetStage(Cheats.Number(stageID)) ?? throw new InvalidOperationException($"There is no stop {stageID}.");
        UIWindowManager.Instance?.ShowPopupPlayQuestMainPopup(Dome.CurrentStage.playQuestIndex, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI);
    }
}
