namespace Plumefrolic;

/// <summary>A button at the lobby's edge that comes and goes, and whose place is a matter of a table.</summary>
public sealed class UILobbyButton : Component
{
    public eLobbyBtnType m_Type = eLobbyBtnType.MAX;

    bool IsWanted => m_Type switch
    {
        eLobbyBtnType.BIRDIE_PASS => BirdiePassDataManager.Instance.IsValidSeason(),
        eLobbyBtnType.CONTINUE_LOGIN => CNetwork.Instance.IsConnectToGameServer() && !ContinueLoginEventManager.Instance.IsAllCleared(),
        _ => true,
    };

    /// <summary>Puts all buttons below an object in their order, and hides those that lead to nothing now.</summary>
    public static void Arrange(SceneObject lobby)
    {
        List<UILobbyButton> buttons = lobby.GetAllBelow<UILobbyButton>(hidden: true);
        int place = 0;
        foreach (LobbyButtonManager.LobbyBtnData row in LobbyButtonManager.Instance.ButtonList)
            if (buttons.Find(button => button.m_Type == row.buttonType) is { } next) next.Transform.SiblingIndex = place++;
        foreach (UILobbyButton button in buttons)
            if (button.Object.Get<UIMenuDoor>() is { } door) button.Object.Active = UIWindowManager.HasMenu(door.m_Menu) && button.IsWanted;
    }
}
