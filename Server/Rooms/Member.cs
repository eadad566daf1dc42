namespace Plumefrolic.Server;

/// <summary>Somebody in a room. He is known by his account: his connection may change.</summary>
sealed class Member(JOIN_INFO info, List<SPEND_ITEM> things, Room room)
{
    const int MostMoves = 30;

    public long Key => info.userVexaKey;

    /// <summary>As the others see him.</summary>
    public JOIN_INFO Info => info;

    /// <summary>What he may use up in a round, as far as the room allows it.</summary>
    public List<SPEND_ITEM> Things { get; private set; } = things;

    /// <summary>Rooms outlast their rounds: each round is played with what the member has by then.</summary>
    public void Bring(JOIN_INFO card, List<SPEND_ITEM> owned) =>
        (info.deckInfos, info.buffCount, info.buffInfos, Things) = (card.deckInfos, card.buffCount, card.buffInfos, owned);

    /// <summary>Until when his next step must come.</summary>
    public RoomClock Clock { get; } = room.MakeClock();

    /// <summary>How often the others see him move while he aims.</summary>
    public Pace Moves { get; } = room.MakePace(MostMoves);

    public Pace Emoticons { get; } = room.MakePace(1);

    public bool IsReady { get; set; }

    /// <summary>The round goes on without him, and he hears nothing of it.</summary>
    public bool IsAway { get; set; }

    /// <summary>What he does reaches the others late.</summary>
    public bool HasSlowLine { get; set; }

    /// <summary>The ball that he plays on the hole.</summary>
    public HolePlay Hole { get; set; } = new();

    /// <summary>His own strokes on it, whichever ball they were for.</summary>
    public int Strokes { get; set; }

    public Form Form { get; set; } = new();

    /// <summary>As it was before the stroke that is under way.</summary>
    public Form FormBefore { get; set; } = new();

    /// <summary>How many of his strokes in the round were shaped.</summary>
    public int Shaped { get; set; }

    /// <summary>What he has found on the course and not yet used.</summary>
    public FIELD_SKILL_INFO Skill { get; set; } = new();

    /// <summary>He has left the round for good.</summary>
    public bool HasGivenUp { get; set; }

    /// <summary>What a hole in one has brought him, to be told with the result.</summary>
    public List<List<ITEM_INFO>> AceBoxes { get; } = [];

    /// <summary>His game has loaded the hole.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>His time ran out. He has less for the next stroke.</summary>
    public bool WasLate { get; set; }

    /// <summary>What the ball that he brought has come to on the holes before it.</summary>
    public List<GAMEHISTORY_INFO._DATA> Finished { get; } = [];

    /// <summary>How he has played those holes.</summary>
    public List<(Stages.Hole Hole, HolePlay Play)> Played { get; } = [];

    /// <summary>The strokes on all holes of the round.</summary>
    public int Total { get; set; }

    /// <summary>The seconds that he has saved on all finished holes.</summary>
    public int TotalSaved { get; set; }
}
