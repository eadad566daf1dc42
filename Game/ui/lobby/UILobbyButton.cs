namespace Plumefrolic;

/// <summary>A button at the lobby's edge that comes and goes, and whose place is a matter of a table.</summary>
public sealed class UILobbyButton : Component
{
    public eLobbyBtnType m_Type = eLobbyBtnType.MAX;

    bool IsWanted => m_Type switch
    {
        eLobbyBtnType.BIRDIE_PASS => Pass.IsValidSeason(),
        eLobbyBtnType.PROGRESS => Matches.mMatchInfo?.totalWin > 0 || TeamMatchManager.IsModeOpen(), // there is no prize before
        eLobbyBtnType.CONTINUE_LOGIN => Network.IsConnectToGameServer() && !ContinueLoginEventManager.Instance.IsAllCleared(),
        _ => true,
    };

    /// <summary>
    /// Puts all buttons below an object in their order, and hides those that lead to nothing now. The lobby grows with the player: of all
    /// that waits for a higher level, only the next is there to look forward to.
    /// </summary>
    public static void Arrange(SceneObject lobby)
    {
        List<UILobbyButton> buttons = lobby.GetAllBelow<UILobbyButton>(hidden: true);
        int place = 0;
        foreach (LobbyButtonManager.LobbyBtnData row in LobbyButtonManager.Instance.ButtonList)
            if (buttons.Find(button => button.m_Type == row.buttonType) is { } next) next.Transform.SiblingIndex = place++;
        UIWindowManager windows = Windows;
        List<UIMenuDoor> doors = lobby.GetAllBelow<UIMenuDoor>(hidden: true);
        List<UIMenuDoor> wanted = doors.FindAll(static door =>
            UIWindowManager.HasMenu(door.m_Menu) && door.Object.Get<UILobbyButton>() is not { IsWanted: false });
        UIMenuDoor? awaited = wanted.Where(door => windows.MissingLevel(door.m_Menu) > 0).MinBy(door => windows.MissingLevel(door.m_Menu));
        foreach (UIMenuDoor door in doors)
        {
            door.Object.Active = wanted.Contains(door) && (door == awaited || windows.MissingLevel(door.m_Menu) == 0);
            if (door.Object.Active) door.RefreshLock();
        }
        awaited?.Transform.MoveToFront();
    }
}
