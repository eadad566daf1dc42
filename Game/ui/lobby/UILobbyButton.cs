namespace Plumefrolic;

/// <summary>A button at the edge of the lobby that isn't always visible, and whose position is defined in a table.</summary>
public sealed class UILobbyButton : Component
{
    public eLobbyBtnType m_Type = eLobbyBtnType.MAX;

    bool IsAvailable => m_Type != eLobbyBtnType.BIRDIE_PASS || Pass.IsValidSeason();

    /// <summary>
    /// Sorts the buttons below an object, with those that have no position last, and hides buttons that lead nowhere now.
    /// </summary>
    public static void Arrange(SceneObject lobby)
    {
        List<UILobbyButton> buttons = lobby.GetAllInChildren<UILobbyButton>(includeHidden: true);
        foreach (LobbyButtonManager.LobbyBtnData row in LobbyButtonManager.Instance.ButtonList.Reverse())
            buttons.Find(button => button.m_Type == row.buttonType)?.Transform.SiblingIndex = 0;
        foreach (UIMenuButton link in lobby.GetAllInChildren<UIMenuButton>(includeHidden: true))
        {
            link.Object.Active = link.IsAvailable && link.Object.Get<UILobbyButton>() is not { IsAvailable: false };
            if (link.Object.Active) link.RefreshLock();
        }
    }
}
