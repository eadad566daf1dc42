namespace Q4;

/// <content>A round from its first tee to its result.</content>
public sealed partial class SingleModeData
{
    /// <summary>The requested round begins. The previous result is kept until this try has ended.</summary>
    public void StartRound(SingleLeagueGame game)
    {
        Season.Round = game.game_index;
        Season.Treats = League.GetBuffBoosterUseInfoToServer(game);
        Season.Guest = League.GuestDeck;
        Season.Running = new LeagueTry(game.game_index, [], []);
    }

    /// <summary>A hole of the running round is over: everybody's score so far is shown.</summary>
    /// <param name="hole">From 0.</param>
    public void AddHole(int hole, int score, eRESULT result)
    {
        if (Season.Running is not { IsOver: false } currentTry || CurrentGame is not { } game) return;
        while (currentTry.Scores.Count <= hole)
        {
            currentTry.Scores.Add(0);
            currentTry.Results.Add(eRESULT.NOTPLAY);
        }
        (currentTry.Scores[hole], currentTry.Results[hole]) = (score, result);
        UpdateTryRanks(game, currentTry);
    }

    /// <summary>A rival's holes against par.</summary>
    public sbyte[] GetCard(SingleLeagueGame game, SingleLeaguePlayer rival) => simulator.GetCard(game, rival.m_playerIndex);

    /// <summary>Shows the places after the same number of holes for everybody.</summary>
    void UpdateTryRanks(SingleLeagueGame game, LeagueTry currentTry)
    {
        if (!game.IsStrokePlay) return;
        int holes = currentTry.Scores.Count;
        Phase.RankByStrokes(game, player => player.m_playerIndex == 0 ? currentTry.Scores.Sum()
            : GetCard(game, player).Take(holes).Sum(static hole => hole));
    }

    /// <summary>The last round was better than all tries before.</summary>
    public bool IsNewBest { get; private set; }

    /// <summary>
    /// The server has counted the current round. Repeated calls have no effect. Until the player returns to the league's menu, the places
    /// show this try rather than the best one.
    /// </summary>
    /// <param name="birds">The achievements that earned the bird points.</param>
    /// <returns>Whether it counts now.</returns>
    public bool SetCurrentRoundResult(SingleLeagueResult result, SCOREINFO scoreInfo, IReadOnlyList<BirdPointLine>? birds = null)
    {
        if (Season.Running is not { IsOver: false } currentTry || CurrentGame is not { } game) return false;
        Season.Running = currentTry with { IsOver = true };
        if (Season.NewRank == 0) Season.PrevRank = Rank;
        SingleLeagueResult previousResult = GetResult(game.game_index);
        int gearBefore = previousResult.GearPoint;
        Season.Results[game.game_index] = previousResult.Combine(result);
        IsNewBest = game.IsStrokePlay && previousResult.Tries > 0 && result.Score < previousResult.Score;
        if (currentTry.Scores.Count > 0)
            Season.Cards.Add(new LeagueCard(Season.IsPost, game.game_index, currentTry.Scores, currentTry.Results, result.Rank,
                result.BirdPoint)
            {
                Number = GetTryCount(game.game_index), GearPoint = GetResult(game.game_index).GearPoint - gearBefore, Birds = birds ?? [],
            });
        if (!Season.IsPost)
        {
            Season.PerfectShots += scoreInfo.perfectShotCnt;
            Season.FieldSkills += scoreInfo.fieldSkillUseCnt;
        }
        if (game is { IsMatchPlay: true, game_type: eSINGLE_GAME_TYPE.REGULAR } && result.Rank == 1) Season.MatchWins++;
        RecalculateRanks();
        Season.NewRank = Rank;
        if (game.IsStrokePlay && GetResult(game.game_index).Score != result.Score) UpdateTryRanks(game, currentTry);
        if (game.IsMatchPlay && GetResult(game.game_index).Rank != result.Rank) Phase.DecideMatches(game, result);
        return true;
    }

    /// <summary>The player has left the current round. In a near-pin game this uses up the only try.</summary>
    public void AbandonRound()
    {
        if (Season.Running is { IsOver: false } && CurrentGame is { game_rule: eGAME_RULE.NEARPIN } game)
            Season.Results[game.game_index] = GetResult(game.game_index).Combine(SingleLeagueResult.None with { Tries = 1 });
        CompareBackupScore();
    }

    /// <summary>Removes the last try from the places if it was interrupted or worse than an earlier one.</summary>
    public void CompareBackupScore()
    {
        if (Season.Running is null) return;
        Season.Running = null;
        RecalculateRanks();
    }

    /// <summary>The cup goes on without the player, who was put out or has left it.</summary>
    public void ForfeitCup(SingleLeagueGame game)
    {
        Season.HasLeftCup = true;
        Season.Round = game.game_index;
        Season.Results[game.game_index] = SingleLeagueResult.None with { Tries = 1 };
        RecalculateRanks();
    }

    public SINGLE_MAIN_ITEM_STATE GetState(SingleLeagueGame game) =>
        GetTryCount(game.game_index) > 0 ? SINGLE_MAIN_ITEM_STATE.COMPLETE
        : IsCutOff_PostSeason() ? SINGLE_MAIN_ITEM_STATE.NOT_OPEN
        : game.game_type == eSINGLE_GAME_TYPE.EVENT || game.game_order_index == GetCompleteCount(game.game_type) + 1
            ? SINGLE_MAIN_ITEM_STATE.PLAYING
        : SINGLE_MAIN_ITEM_STATE.NOT_OPEN;

    /// <summary>How many rounds have been played.</summary>
    /// <param name="type">NULL for any.</param>
    public int GetCompleteCount(eSINGLE_GAME_TYPE type) =>
        Phase.Games.Count(game => (type == eSINGLE_GAME_TYPE.NULL || game.game_type == type) && GetTryCount(game.game_index) > 0);

    /// <summary>All rounds that count for the places have been played.</summary>
    public bool IsRegularGameFinish() => !PostSeasonMode && regular.Games.Count > 0
        && regular.Games.All(game => game.game_type != eSINGLE_GAME_TYPE.REGULAR || GetTryCount(game.game_index) > 0);

    /// <summary>
    /// Whether the player is out of the finals. A try that is worse than the best one doesn't matter, although its place is shown.
    /// </summary>
    public bool IsCutOff_PostSeason() => PostSeasonMode && Phase.IsPlayerEliminated;

    public bool IsPostSeasonComplete() =>
        PostSeasonMode && (GetCompleteCount(eSINGLE_GAME_TYPE.NULL) == Phase.Games.Count || IsCutOff_PostSeason());

    /// <summary>Whether the player's place qualifies for the finals.</summary>
    public bool PostSeasonQualified() => !PostSeasonMode && GetCompleteCount(eSINGLE_GAME_TYPE.NULL) > 0
        && Rank <= Table?.GetPostRank(Season.Type);
}

/// <summary>Whether a round of the league is finished, open or closed.</summary>
public enum SINGLE_MAIN_ITEM_STATE
{
    COMPLETE = 0,
    PLAYING = 1,
    NOT_OPEN = 2,
}
