namespace Plumefrolic;

/// <summary>Where a new player picks a leader and names the team.</summary>
public sealed class SceneLeaderSelect() : SceneBase("LeaderSelect")
{
    /// <summary>
    /// The player who has picked a leader, and that leader, until the team has a name. After a lost connection, only the name is still
    /// missing.
    /// </summary>
    static (long Player, eCHAR_TYPE Leader) pendingChoice;

    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        if (pendingChoice.Player != Login.playerID)
        {
            FadeThroughWhite();
            return;
        }
        UIBackground.Instance?.EndScreenEffect();
        Golfers.m_leaderCharacter = pendingChoice.Leader;
        UIWindowManager.Instance?.ShowMenu(PathData.UI_PREFAB_PATH, "UI_TeamNameSetting");
    }

    /// <summary>Fades the loading picture to white, and from white to the golfers.</summary>
    static void FadeThroughWhite()
    {
        const float FadeOutSeconds = 1.5f, WhiteSeconds = 1f, FadeInSeconds = 3f;
        (UIFadeInOut fade, UIRect overlay) = (UIManager.Instance!.FadeInOut!, UIManager.Instance.OverlayCanvasTransform_15);
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.White, FadeOutSeconds, overlay, () =>
        {
            UIBackground.Instance?.EndScreenEffect();
            AskForLeader();
            fade.StartColorFadeInOut(eFadingType.fadeIn, Color.White, FadeInSeconds, overlay, wait: WhiteSeconds);
        });
    }

    public static void RememberLeader() => pendingChoice = (Login.playerID, Golfers.m_leaderCharacter);

    public static void ForgetLeader() => pendingChoice = default;

    public static void AskForLeader()
    {
        ForgetLeader();
        Golfers.m_leaderCharacter = eCHAR_TYPE.D01;
        UIWindowManager.Instance?.GetMenu<UITeamNameSetting>()?.OnClose();
        UIWindowManager.Instance?.ShowMenu(PathData.UI_PREFAB_PATH, "UI_LeaderSelect");
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();

    public override void onNetworkClose(SESSION_TYPE type, int sendFailedType) =>
        UIWindowManager.Instance?.ShowReconnectPopup(SESSION_TYPE.GAME);

    /// <summary>The new session doesn't know the player yet.</summary>
    public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
    {
        if (bSuccess) SceneLogin.Reconnect();
        else SceneLogin.ShowServerUnreachable(type);
    }

    public override void NetworkNotReachable() => SceneLogin.Enter();
}
