namespace Plumefrolic;

static class FriendlyMatchWindows
{
    public static UIPopupBase? ShowPopupFriendlyMatchNotice(this UIWindowManager windows, long vexaKey, bool isRequest) =>
        windows.ShowNotice(UI_FriendlyMatchNoticePopup.eMODE.FriendlyMatch, vexaKey, isRequest);

    public static UIPopupBase? ShowPopupMultiFriendlyMatchNotice(this UIWindowManager windows, long vexaKey, bool isRequest) =>
        windows.ShowNotice(UI_FriendlyMatchNoticePopup.eMODE.MultiFriendlyMatch, vexaKey, isRequest);

    static UIPopupBase? ShowNotice(this UIWindowManager windows, UI_FriendlyMatchNoticePopup.eMODE mode, long vexaKey, bool isRequest) =>
        windows.ShowInvitation(
            new Metadata { { UI_FriendlyMatchNoticePopup.META_KEY_MODE, mode }, { "VEXA_KEY", vexaKey }, { "IS_REQUEST", isRequest } });

    /// <summary>
    /// Shows an invitation without interrupting what the player is doing. It closes any toast: if two players invite each other at once,
    /// one has just been told that the friend is busy.
    /// </summary>
    static UIPopupBase? ShowInvitation(this UIWindowManager windows, Metadata metadata)
    {
        windows.GetInstancePopup<UI_InstanceMsg>()?.OnClose();
        return windows.ShowMenuExtraPopup(PathData.UI_PREFAB_PATH, "UIPopup_FriendlyMatch", metadata,
            UIWindowBase.EnumUIWindowType.miniPopup);
    }

    /// <summary>Shows an invitation to anything else.</summary>
    /// <param name="titleKey">The text key of the invitation's title.</param>
    /// <param name="requestKey">The text key of the request.</param>
    public static UIPopupBase? ShowPopupGameInviteNotice(this UIWindowManager windows, long vexaKey, Action accept,
        Action reject, string titleKey, string requestKey) => windows.ShowInvitation(new Metadata
        {
            { "VEXA_KEY", vexaKey }, { "ACCEPT", accept }, { "REJECT", reject }, { "TITLE", titleKey }, { "WISH", requestKey },
        });
}
