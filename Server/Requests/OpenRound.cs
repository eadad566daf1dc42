namespace Plumefrolic.Server;

/// <summary>The round that a player has begun but not ended.</summary>
sealed class OpenRound
{
    /// <summary>Empty while no round is open.</summary>
    public string Key { get; set; } = "";

    public int ActId { get; set; }
    public DateTime Begun { get; set; }

    public eSINGLE_GAME_MODE Mode { get; set; }

    /// <summary>The tour in which it was begun: it counts for no other.</summary>
    public long Tour { get; set; }

    /// <summary>The league's season and its group of rounds, of which the act is one; 0 for other rounds.</summary>
    public int LeagueSeason { get; set; }
    public int LeagueGroup { get; set; }

    public List<eCHAR_TYPE> Deck { get; set; } = [];

    /// <summary>A friend's golfer has come along, too.</summary>
    public bool HasGuest { get; set; }

    /// <summary>Of the Trick Yard; 0 for other rounds.</summary>
    public long Trick { get; set; }

    public int TrickLevel { get; set; }

    /// <summary>What the caddie wishes for in it; 0 for nothing.</summary>
    public int CaddieMission { get; set; }

    public int CaddieMissionRule { get; set; }

    /// <summary>
    /// What its start was answered: a game that never heard it asks again. Null for a round that an earlier server has opened.
    /// </summary>
    public ToldNotice? Start { get; set; }

    public static void Keep(Account account, Answer start) => account.Change<OpenRound>(round => round.Start = ToldNotice.Of(start));

    /// <summary>What the next login says about it.</summary>
    public eSINGLEGAME_STATE State => Key == "" ? eSINGLEGAME_STATE.eSINGLE_STATE_NONE : Mode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => eSINGLEGAME_STATE.eSINGLE_STATE_TOUR_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING => eSINGLEGAME_STATE.eSINGLE_STATE_TRAINING_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH => eSINGLEGAME_STATE.eSINGLE_STATE_AI_MATCH_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME => eSINGLEGAME_STATE.eSINGLE_STATE_MINIGAME_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => eSINGLEGAME_STATE.eSINGLE_STATE_OPENINVITATIONAL_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => eSINGLEGAME_STATE.eSINGLE_STATE_EVENT_MODE_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => eSINGLEGAME_STATE.eSINGLE_STATE_TRI_MODE_PLAY,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => eSINGLEGAME_STATE.eSINGLE_STATE_LERANING_PLAY,
        _ => eSINGLEGAME_STATE.eSINGLE_STATE_PLAY,
    };
}
