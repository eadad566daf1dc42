using System.Numerics;

namespace Q4;

/// <summary>
/// The golfer of a simulated hole. It is in the room while it plays, with a key that no player has, so there can be only one at a time.
/// Abilities depend on the situation, so the room is set to a team match with a light wind, and the engine to the course.
/// </summary>
sealed class TeamMatchDummyCharacter : IDisposable
{
    const long TEST_VEXA_KEY = -22;
    const float WindSpeed = 1f;

    readonly eSINGLE_GAME_MODE previousMode = Room.SingleGameMode;
    readonly float previousWindSpeed = Terrain.m_fCurWindSpeed;
    readonly string? previousScene = CEngine.Instance?.m_tSceneName;

    public TeamMatchDummyCharacter(TeamMatchManager.SimulationData simulationData)
    {
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING;
        Terrain.m_fCurWindSpeed = WindSpeed;
        Hole? hole = CCourseData.Instance.GetHoleByID(simulationData.CourseID);
        CEngine.Instance?.m_tSceneName = hole?.mSceneName ?? "";
        var participant = new NetPlayer { userVexaKey = TEST_VEXA_KEY };
        participant.SetDeckInfos([WithoutCaddie(simulationData.PlayDeckInfo)]);
        Room.AddPlayer(participant);
        InGameDataManager.Instance.ClearBirdiePointSetItemEffects(); // bonuses from an earlier hole or round don't apply
        Player = CPlayerManager.GenerateTeamMatchInGamePlayer(participant);
        (Player.m_bMyPlayer, Player.HolePar) = (simulationData.MyPlayer, hole?.mPar ?? 0);
        if (simulationData.CharacterProfile is { } profile) Player.SetFriendCharacterProfile(profile);
        Player.SetBuffAbility(simulationData.BuffAbility);
        Player.SetAbility();
        UpdateForLie();
    }

    public CPlayerTeamMatch Player { get; }

    /// <summary>The golfer's stats, by <see cref="eABILITY_TYPE"/>.</summary>
    public int[] Ability
    {
        get
        {
            float allStatsBonus = Player.Abilities.GetAbility(eABILITY_EFFECT.ALLSTAT, eCLUB_GROUP.CG_DRIVER) * CharacterStats.Point;
            return [.. Enumerable.Range(0,
                (int)eABILITY_TYPE.MAX).Select(stat => (int)(Player.GetPlayerStat((eABILITY_TYPE)stat) + allStatsBonus))];
        }
    }

    /// <summary>In team matches a caddie helps the whole team, not a single golfer.</summary>
    static PLAY_DECK_INFO WithoutCaddie(PLAY_DECK_INFO deckInfo)
    {
        var deck = new PLAY_DECK_INFO();
        PacketSerializer.Copy(deckInfo, deck);
        (deck.caddie, deck.caddieCostume, deck.caddieAbt, deck.caddieSkill) = (eCADDIE_TYPE.NONE, new int[3], new byte[5], new long[3]);
        (deck.costumeRank, deck.costumeBookLevel) = (new byte[4], 0);
        return deck;
    }

    /// <summary>Lays the ball down for the next stroke.</summary>
    public void PlaceBall(Vector3 point, Vector3 tee)
    {
        Player.SetBallPosition(point, tee);
        UpdateForLie();
    }

    /// <summary>The golfer is invisible, but its stats must match the lie: mental strength helps on bad lies.</summary>
    void UpdateForLie()
    {
        Player.Reset();
        Player.SetStatInvokeAbility(impactcontrolonly: false);
    }

    public void Dispose()
    {
        Room.DelPlayer(TEST_VEXA_KEY);
        CPlayerManager.DeleteInGamePlayerAll();
        Room.SingleGameMode = previousMode;
        Terrain.m_fCurWindSpeed = previousWindSpeed;
        CEngine.Instance?.m_tSceneName = previousScene ?? "";
    }
}
