/*
 * Edits the team's defence on a local copy and sends it to the server on confirmation. Touching a
 * golfer calls Deploy, which fills the first free place; touching a place empties it. Both go
 * through SetDeck, which changes the deck and has Refresh redraw the places, bonuses and confirm
 * button. The caddie takes another route: its choice is saved at once, without waiting for the
 * confirmation.
 */
namespace Plumefrolic;

/// <summary>
/// Who defends the team while its player is away: three golfers each for long, middle and short holes. It costs no stamina.
/// </summary>
public sealed class UITeamMatchDefensePopup : UIPopupBase
{
    const int PlaceCount = TeamDeck.Size * 3;

    public UIRect m_charContent;
    public UIRect m_myDefenseDeck;
    public TeamMatchCaddieBuff m_buffCaddieInfo;
    public Q4Button m_Confirm;

    /// <summary>
    /// Indexed by place: with three golfers per kind of hole, 0 to 2 are for par 5, 3 to 5 for par
    /// 4 and 6 to 8 for par 3.
    /// </summary>
    readonly eCHAR_TYPE[] deck = new eCHAR_TYPE[PlaceCount];
    TeamLineup lineup = new([], TeamHoleCosts.None, []);
    List<UITeamMatchMemberSelectCharacter> m_characterButtons = [];
    List<UITeamMatchMemberSelectDeckIcon> placeIcons = [];
    eCADDIE_TYPE m_buffCaddie = eCADDIE_TYPE.NONE;

    static TeamMatchData SeasonData => TeamMatches.Data;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // Copies the stored deck, so that closing the popup without confirming leaves it
        // unchanged. A deck shorter than the number of places is filled up with NONE.
        for (int i = 0; i < PlaceCount; i++) deck[i] = SeasonData.DefenseDeck.Count > i ? SeasonData.DefenseDeck[i] : eCHAR_TYPE.NONE;
        eCHAR_TYPE[] golfers = [.. Golfers.PlayableCharacters];
        m_characterButtons = UIUtil.ResizeChildren<UITeamMatchMemberSelectCharacter>(m_charContent, golfers.Length)[..golfers.Length];
        for (int i = 0; i < golfers.Length; i++) m_characterButtons[i].Init(golfers[i], 0, Deploy);
        // the places are for par 5, par 4 and par 3
        lineup = new TeamLineup(Enumerable.Range(0, PlaceCount).Select(static place => 5 - place / TeamDeck.Size),
            TeamMatches.GetMyTeamMatchGradeInfo()?.HoleCosts ?? TeamHoleCosts.None, []);
        placeIcons = UIUtil.ResizeChildren<UITeamMatchMemberSelectDeckIcon>(m_myDefenseDeck, PlaceCount)[..PlaceCount];
        for (int i = 0; i < PlaceCount; i++) placeIcons[i].SetHole(i, lineup, place => SetDeck(place, eCHAR_TYPE.NONE));
        // Has to come last: it calls Refresh, which needs the buttons and place icons created
        // above.
        ChangeBuffCaddie(SeasonData.DefenseCaddie);
    }

    void Deploy(eCHAR_TYPE golfer)
    {
        // IndexOf gives -1 when no place is free. Otherwise the golfer's full stamina, not what is
        // left of it, must cover the cost of the hole at that place.
        if (Array.IndexOf(deck, eCHAR_TYPE.NONE) is not (>= 0 and var freePlace)) Windows.ShowInstancePopup("TEAM_ALL_PLACED");
        else if (UITeamMatchMemberSelect.GetFullStamina(golfer) < lineup.Costs[freePlace]) Windows.ShowInstancePopup("TEAM_RANKING_036");
        else SetDeck(freePlace, golfer);
    }

    void SetDeck(int place, eCHAR_TYPE golfer)
    {
        deck[place] = golfer;
        Refresh();
    }

    void Refresh()
    {
        for (int i = 0; i < PlaceCount; i++) placeIcons[i].Init(deck[i]);
        // Here the bonus varies only with the caddie, so changing the caddie must also lead to a
        // refresh.
        TeamMatchBonus bonus = TeamMatchBonus.ForOwnTeam(0, [], m_buffCaddie);
        foreach (UITeamMatchMemberSelectCharacter golfer in m_characterButtons) golfer.CheckBuffValue(bonus);
        // One golfer is enough; the other places may stay empty.
        m_Confirm.Interactable = deck.Any(static golfer => golfer != eCHAR_TYPE.NONE);
    }

    void ChangeBuffCaddie(eCADDIE_TYPE caddie)
    {
        m_buffCaddie = caddie;
        m_buffCaddieInfo.Show(caddie);
        Refresh();
    }

    /// <summary>The same caddie also helps in the next match.</summary>
    public void OnClickCaddieSelect() => UIWindowManager.Instance?.ShowPopupTeamMatchCaddieSelect(SeasonData.SupportCaddie, caddie =>
    {
        // Stored before the check below, so the choice is kept even if this popup has closed in
        // the meantime.
        SeasonData.SupportCaddie = caddie;
        TeamMatches.Save();
        if (this != null) ChangeBuffCaddie(caddie);
    });

    /// <summary>The season's data is updated when the server has accepted the new defence.</summary>
    public void OnClickConfirm()
    {
        m_Confirm.Interactable = false;
        // Golfers and caddie travel in one packed value. A refusal leaves the popup open, and
        // Refresh makes the button usable again.
        Network.GAME_REQ_TEAM_RANK_DEFENCE_SET(TeamDeck.Pack(deck, m_buffCaddie)).Await(OnClose, onRefused: Refresh);
    }
}
