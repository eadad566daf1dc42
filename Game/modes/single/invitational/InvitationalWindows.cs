namespace Plumefrolic;

/// <summary>Opens the open invitational's popups.</summary>
public static class InvitationalWindows
{
    static UIPopupBase? Show(UIWindowManager windows, string name, Metadata? metadata = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, metadata);

    /// <param name="onDone">Runs when the player has seen it.</param>
    public static void ShowPopupOpenInvitationalStart(this UIWindowManager windows, Action onDone)
    {
        if (Show(windows, nameof(UI_OpenInvitationalStartPopup)) is { } popup) popup.CloseCallback += onDone;
        else onDone();
    }

    /// <param name="confirmed">Runs if the player goes on.</param>
    public static void ShowPopupOpenInvitationalWarning(this UIWindowManager windows, UI_OpenInvitationalWarningPopup.eSTATE_TYPE warning,
        Action confirmed) =>
        Show(windows, nameof(UI_OpenInvitationalWarningPopup), new Metadata { { "StateType", warning }, { "OnEventStart", confirmed } });

    public static void ShowPopupOpenInvitationalInfo(this UIWindowManager windows) => Show(windows, nameof(UI_OpenInvitationalInfoPopup));

    /// <summary>Requests the prize of a finished week, and tells the player the place.</summary>
    /// <param name="requester">If this component is gone when the answer arrives, the place is shown on the next visit.</param>
    /// <param name="onDone">Called after the player has been told.</param>
    /// <param name="onRefused">Called if the server refuses, for example because its clock is slightly behind.</param>
    public static void ClaimInvitationalReward(this UIWindowManager windows, Component requester, Action onDone, Action? onRefused = null)
    {
        Request(eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_MY_RANK, () =>
        {
            Invitational.SaveWeekResult();
            Request(eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_REWARD,
                () => Invitational.RequestRanks(1, UI_OpenInvitationalEndPopup.TopRankCount, Show));
        });

        void Request(eSERVER_GAME_REQ request, Action onDone) =>
            Network.networkInfoHelper.RequestInfos([request], onDone, new PacketErrorTrigger(() =>
        {
            UnconfirmedRank.Forget(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
            onRefused?.Invoke();
        }));

        void Show()
        {
            if (requester == null || windows.ShowPopupOpenInvitationalEnd() is not { } endPopup)
            {
                Invitational.ClaimSpecialRewards();
                return;
            }
            UnconfirmedRank.Forget(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
            endPopup.CloseCallback += onDone;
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
