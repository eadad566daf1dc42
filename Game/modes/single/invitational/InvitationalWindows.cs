namespace Plumefrolic;

/// <summary>Opens the open invitational's popups.</summary>
public static class InvitationalWindows
{
    static UIPopupBase? Show(UIWindowManager windows, string name, Metadata? bag = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, bag);

    /// <param name="ended">Runs when the player has seen it.</param>
    public static void ShowPopupOpenInvitationalStart(this UIWindowManager windows, Action ended)
    {
        if (Show(windows, nameof(UI_OpenInvitationalStartPopup)) is { } popup) popup.CloseCallback += ended;
        else ended();
    }

    /// <param name="start">Runs if the player goes on.</param>
    public static void ShowPopupOpenInvitationalWarning(this UIWindowManager windows, UI_OpenInvitationalWarningPopup.eSTATE_TYPE warning,
        Action start) =>
        Show(windows, nameof(UI_OpenInvitationalWarningPopup), new Metadata { { "StateType", warning }, { "OnEventStart", start } });

    public static void ShowPopupOpenInvitationalInfo(this UIWindowManager windows) => Show(windows, nameof(UI_OpenInvitationalInfoPopup));

    /// <summary>Requests the prize of a finished week, and tells the player the place.</summary>
    /// <param name="asker">If this component is gone when the answer arrives, the place is shown on the next visit.</param>
    /// <param name="told">Called after the player has been told.</param>
    /// <param name="refused">Called if the server refuses, for example because its clock is slightly behind.</param>
    public static void ShowPaidInvitational(this UIWindowManager windows, Component asker, Action told, Action? refused = null)
    {
        Ask(eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_MY_RANK, () =>
        {
            Invitational.SaveWeekResult();
            Ask(eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_REWARD,
                () => Invitational.RequestRanks(1, UI_OpenInvitationalEndPopup.TopRankCount, Show));
        });

        void Ask(eSERVER_GAME_REQ request, Action answered) =>
            Network.networkInfoHelper.RequestInfos([request], answered, new PacketErrorTrigger(() =>
        {
            UnconfirmedRank.Forget(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
            refused?.Invoke();
        }));

        void Show()
        {
            if (asker == null || windows.ShowPopupOpenInvitationalEnd() is not { } end)
            {
                Invitational.ClaimSpecialRewards();
                return;
            }
            UnconfirmedRank.Forget(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
            end.CloseCallback += told;
        }
    }

    /// <summary>Shows the holes of a round.</summary>
    /// <param name="round">0 or 1.</param>
    public static void ShowInvitationalHoles(this UIWindowManager windows, int round) =>
        Show(windows, nameof(UI_OpenInvitationalCoursePopup), new Metadata { { "round", round } });

    public static UIPopupBase? ShowPopupOpenInvitationalRank(this UIWindowManager windows) =>
        Show(windows, nameof(UI_OpenInvitationalRankPopup));

    public static UIPopupBase? ShowPopupOpenInvitationalReward(this UIWindowManager windows) =>
        Show(windows, nameof(UI_OpenInvitationalRewardPopup));

    /// <summary>Shows the ranking of the finished week, and who has won the special prizes.</summary>
    public static UIPopupBase? ShowPopupOpenInvitationalEnd(this UIWindowManager windows) =>
        Show(windows, nameof(UI_OpenInvitationalEndPopup));
}
