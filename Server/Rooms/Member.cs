namespace Plumefrolic.Server;

/// <summary>A player in a room, identified by account because the connection may change.</summary>
sealed class Member(JOIN_INFO info, List<SPEND_ITEM> items, Room room)
{
    const int MaxMovesPerSecond = 30;

    public long Key => info.userVexaKey;

    /// <summary>The information that the other members get about the player.</summary>
    public JOIN_INFO Info => info;

    /// <summary>The items that the player can use up in a round, if the room allows it.</summary>
    public List<SPEND_ITEM> Items { get; private set; } = items;

    /// <summary>Updates the golfer and the items of a member. Rooms outlast their rounds, so this is done before each round.</summary>
    public void Update(JOIN_INFO newInfo, List<SPEND_ITEM> newItems) =>
        (info.deckInfos, info.buffCount, info.buffInfos, Items) = (newInfo.deckInfos, newInfo.buffCount, newInfo.buffInfos, newItems);

    /// <summary>Limits the time until the player's next step.</summary>
    public RoomTimer Timer { get; } = room.CreateTimer();

    /// <summary>Limits how often the others see the player move while aiming.</summary>
    public RateLimiter MoveLimiter { get; } = room.CreateRateLimiter(MaxMovesPerSecond);

    public RateLimiter EmoticonLimiter { get; } = room.CreateRateLimiter(1);

    public bool IsReady { get; set; }

    /// <summary>Whether the player is missing while the round continues. An absent player gets no notices.</summary>
    public bool IsAway { get; set; }

    /// <summary>Whether the player's actions reach the others late.</summary>
    public bool HasSlowConnection { get; set; }

    /// <summary>The ball that the player is playing on the current hole.</summary>
    public HolePlay Hole { get; set; } = new();

    /// <summary>The player's strokes on the current hole, with any ball.</summary>
    public int Strokes { get; set; }

    public Form Form { get; set; } = new();

    /// <summary>The form before the current stroke.</summary>
    public Form FormBefore { get; set; } = new();

    /// <summary>The number of shaped strokes that the player has played in the round.</summary>
    public int ShapedStrokes { get; set; }

    /// <summary>The skill that the player has found on the course and not yet used.</summary>
    public FIELD_SKILL_INFO Skill { get; set; } = new();

    /// <summary>Whether the player has left the round for good.</summary>
    public bool HasGivenUp { get; set; }

    /// <summary>The rewards for holes in one, which are reported with the result.</summary>
    public List<List<ITEM_INFO>> AceBoxes { get; } = [];

    /// <summary>Whether the player's game has loaded the hole.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>Whether the player ran out of time. The next stroke then has a shorter limit.</summary>
    public bool WasLate { get; set; }

    /// <summary>The results, on the finished holes, of the ball that the player brought.</summary>
    public List<GAMEHISTORY_INFO._DATA> HoleResults { get; } = [];

    /// <summary>How the player has played the finished holes.</summary>
    public List<(Stages.Hole Hole, HolePlay Play)> PlayedHoles { get; } = [];

    /// <summary>The player's strokes on all finished holes of the round.</summary>
    public int TotalStrokes { get; set; }

    /// <summary>The seconds that the player has saved on all finished holes.</summary>
    public int TotalSavedSeconds { get; set; }
}
