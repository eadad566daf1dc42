namespace Plumefrolic.Server;

/// <summary>The round that a player has started but not finished.</summary>
sealed class OpenRound
{
    /// <summary>Empty if there is no open round.</summary>
    public string Key { get; set; } = "";

    public int ActId { get; set; }
    public DateTime Begun { get; set; }

    public eSINGLE_GAME_MODE Mode { get; set; }

    /// <summary>The tour at the start of the round, which is the only one for which it counts.</summary>
    public long Tour { get; set; }

    /// <summary>The league's season and group of rounds, which contains the act; 0 for other rounds.</summary>
    public int LeagueSeason { get; set; }
    public int LeagueGroup { get; set; }

    public List<eCHAR_TYPE> Deck { get; set; } = [];

    /// <summary>Whether a friend's golfer takes part.</summary>
    public bool HasGuest { get; set; }

    /// <summary>The trick in the Trick Yard; 0 for other rounds.</summary>
    public long Trick { get; set; }

    public int TrickLevel { get; set; }

    /// <summary>The caddie's wish in this round; 0 for none.</summary>
    public int CaddieMission { get; set; }

    public int CaddieMissionRule { get; set; }

    /// <summary>
    /// The answer to the start of the round, which is repeated if the game hasn't received it. Null for a round that was started on an
    /// older server.
    /// </summary>
    public SavedNotice? Start { get; set; }

    public static void SaveStart(Account account, Answer start) => account.Change<OpenRound>(round => round.Start = SavedNotice.Of(start));

    /// <summary>The state that is sent at the next login.</summary>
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
