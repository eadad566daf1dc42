namespace Plumefrolic;

/// <summary>The player's next try at a round of the league: whether there is one, its price, and its start.</summary>
public readonly record struct NextLeagueTry(SingleLeagueGame Game)
{
    static SingleModeData Season => League.m_data;

    bool IsNearPin => Game.game_rule == eGAME_RULE.NEARPIN;

    int TryCount => Season.GetTryCount(Game.game_index);

    /// <summary>Whether the round is open, and the player hasn't used up its tries.</summary>
    public bool IsPossible
    {
        get
        {
            bool isClosed = Game.game_type == eSINGLE_GAME_TYPE.COMPETITION && Season.Season.HasLeftCup
                || IsNearPin && TryCount > 0 || Season.IsPostSeasonComplete();
            return !isClosed && Season.GetState(Game) != SINGLE_MAIN_ITEM_STATE.NOT_OPEN && TryCount < Game.MaxTries;
        }
    }

    /// <summary>Nothing for free tries; after those it rises.</summary>
    public Price Price => new(Game.charge_type, 0, (int)Game.GetChargeCount(TryCount - Game.free_play));

    /// <summary>
    /// The free tries left after this one. In the finals there may be no further try, because a bad result ends the season at once.
    /// </summary>
    int FreeTriesAfter => IsNearPin || Season.PostSeasonMode ? 0 : Game.free_play - TryCount - 1;

    public string PriceText => Price.Count == 0 ? CTextData.GetText("LEAGUE_TRY_FREE")
        : CTextData.GetTextFormat("LEAGUE_TRY_PRICE", CUtil.GetMoneyCommaString(Price.Count));

    /// <summary>Says that the try is free, and whether more free ones follow.</summary>
    public string FreeText => FreeTriesAfter > 0 ? CTextData.GetTextFormat("LEAGUE_FREE", FreeTriesAfter)
        : CTextData.GetText("LEAGUE_FREE_LAST");

    /// <summary>
    /// Finds the opponents and requests the round from the server, which takes the price. If something is missing, the player is told.
    /// </summary>
    /// <param name="button">Disabled from the request until the server refuses it.</param>
    public void Start(Q4Button button, Action onRefused, Action? onRequest = null)
    {
        League.SelectedGame = Game;
        if (League.Guest is null && !Windows.CheckTeamSize(eDeckType.singlegame)
            || !Windows.CanPlayStage(Game.GetStageIndex(Season.Season.StageSeed)) || !IsNearPin && !Inventory.CheckRoomForGear()) return;
        SingleLeagueGame game = Game;
        OpponentSearch.Begin();
        League.FindOpponents(game, () =>
        {
            OpponentSearch.End();
            if (button == null) return;
            onRequest?.Invoke();
            Network.GAME_REQ_SINGLE_LEAGUE_GAME_START(game, League.GetTeam(game)).AwaitWithButtonDisabled(button, onRefused);
        });
    }
}
