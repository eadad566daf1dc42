/*
 * Compares the player's team with a possible opponent and leads on to the match. OnEnter fills the
 * two headers, then both columns through ShowTeam, which also sorts the golfers and returns their
 * total strength. Only the opponent's total is used: ShowOpponents writes it into the shared team
 * object and has the header and the main menu redraw it. OnClickNext passes the same object on to
 * the next popup.
 */
namespace Plumefrolic;

/// <summary>Both teams side by side before a match, golfer by golfer.</summary>
public sealed class UITeamMatchComparePopup : UIPopupBase
{
    public UITeamMatchCompareUserInfo blueUserInfo;
    public UITeamMatchCompareUserInfo redUserInfo;
    public UIRect blueScroll;
    public UIRect redScroll;
    public SceneObject redEmptyObject;
    public Q4Button startButton;

    TeamMatchUserInfo targetUserInfo = new();

    /// <param name="metadata">"USER_INFO" is the other team, and "FAILED_TO_RECEIVE" says whether some of its data is missing.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        targetUserInfo = metadata.Get("USER_INFO", targetUserInfo);
        blueUserInfo.Init(TeamMatches.GetOwnTeam());
        redUserInfo.Init(targetUserInfo);
        // Golfers that the player doesn't have yield null, which OfType removes.
        CharacterSlotData[] ownGolfers = [.. Golfers.PlayableCharacters.Select(Golfers.GetHaveCharacterSlot).OfType<CharacterSlotData>()];
        ShowTeam(blueScroll, ownGolfers, static (cell, golfer) => cell.Init(golfer));
        ShowOpponents(metadata.Get("FAILED_TO_RECEIVE", false));
        startButton.Interactable = TeamMatches.GetTeamMatchTicketCount() > 0;
    }

    void ShowOpponents(bool hasFailed)
    {
        // After a failed request no golfers are shown, not even those that did arrive. The method
        // then returns before touching the team's strength, so a partial sum can't replace the
        // number from the team list.
        FriendCharacterProfile[] golfers = hasFailed ? []
            : [.. targetUserInfo.dicEnemyFriendProfile.Values.Where(static golfer => Golfers.hasCharacterSlotFormal(golfer.charType))];
        redEmptyObject.Active = golfers.Length == 0;
        int overall = ShowTeam(redScroll, golfers, static (cell, golfer) => cell.Init(golfer));
        if (golfers.Length == 0) return;
        // The header holds this same object, so it only has to be told to redraw.
        targetUserInfo.overall = overall;
        redUserInfo.RefreshOverall();
        Windows.GetMenu<UITeamMatchMain>()?.RefreshOverall(targetUserInfo);
    }

    /// <returns>The team's total strength.</returns>
    static int ShowTeam<T>(UIRect column, T[] golfers, Action<UITeamMatchCompareCharacterInfoCell, T> fillCell)
    {
        // The slice is a new list of exactly one cell per golfer. Sorting it doesn't disturb the
        // source list, and surplus cells don't enter the sum.
        List<UITeamMatchCompareCharacterInfoCell> cells =
            UIUtil.ResizeChildren<UITeamMatchCompareCharacterInfoCell>(column, golfers.Length)[..golfers.Length];
        for (int i = 0; i < golfers.Length; i++) fillCell(cells[i], golfers[i]);
        // Equal strength is decided by the higher level, then by the lower character type.
        cells.Sort(UITeamMatchCompareCharacterInfoCell.SortCell);
        for (int i = 0; i < cells.Count; i++)
        {
            // Sorting only reorders the list; the sibling index moves the cell on screen. The mark
            // is also cleared on the others, since a reused cell may still carry it.
            cells[i].Transform.SiblingIndex = i;
            cells[i].SetAce(i == 0);
        }
        return cells.Sum(static cell => cell.Overall);
    }

    public void OnClickNext()
    {
        // Checked again because the number of tickets may have changed since OnEnter set the
        // button.
        if (TeamMatches.GetTeamMatchTicketCount() < 1)
        {
            Windows.ShowInstancePopup("NERR_NOT_ENOUGH_TICKET");
            return;
        }
        Windows.ShowPopupTeamMatchGameSelect(targetUserInfo);
        OnClose();
    }
}
