namespace Plumefrolic.Server;

/// <summary>A ball on one hole, and how far its stroke has come.</summary>
sealed class HolePlay
{
    /// <summary>Penalties included.</summary>
    public int Strokes { get; set; }

    public StrokePhase Phase { get; set; }

    /// <summary>When the player has pressed for the present stroke. The swing and its staging take none of his time.</summary>
    public DateTime StruckAt { get; set; }

    /// <summary>When a press was told whose cursor still rises. Its stroke comes some seconds later.</summary>
    public DateTime LiftedAt { get; set; }

    /// <summary>When the flying ball comes to rest.</summary>
    public DateTime StopsAt { get; set; }

    public StrokeTally Tally { get; } = new();

    /// <summary>The ball is in the cup.</summary>
    public bool IsIn => HoledBy != 0;

    /// <summary>Who has struck it there: partners change their balls. 0 while it isn't in.</summary>
    public long HoledBy { get; set; }

    public bool HasReachedGreen { get; set; }

    /// <summary>Has played the hole to its end, whether the ball is in or not.</summary>
    public bool IsThrough { get; set; }

    /// <summary>Which of its party's balls it is; 0 where everybody has one.</summary>
    public int Ball { get; init; }

    /// <summary>All its strokes, without penalties.</summary>
    public List<SHOT_INFO_EX> Shots { get; } = [];

    /// <summary>The one that says where it lies.</summary>
    public SHOT_INFO_EX? Last => Shots.Count > 0 ? Shots[^1] : null;

    /// <summary>What has been told of the stroke that is under way.</summary>
    public List<AsyncSocketClass> Underway { get; } = [];

    /// <summary>What has been told of the things that help it, or the one that is aimed.</summary>
    public List<AsyncSocketClass> Helps { get; } = [];

    /// <summary>What its player has done at the ball he aims, the last of each kind.</summary>
    public List<sGAME_NOT_GAME_CONTROL_PLAY> Moves { get; } = [];

    /// <summary>How the ball stood before it.</summary>
    public BallStand Before { get; set; } = new(0, null, 0f);

    public BallStand Stand => new(Strokes, Last, Points);

    /// <summary>How far the first stroke went, in metres; 0 while there is none, and for a lost ball.</summary>
    public float Drive { get; set; }

    /// <summary>Bird points for its strokes.</summary>
    public float Points { get; set; }

    /// <summary>What they were for.</summary>
    public List<eSHOT_COMPENSATION> Earned { get; } = [];

    /// <summary>The present stroke's ball has picked up a special skill.</summary>
    public bool HasFoundSkill { get; set; }

    /// <summary>The ball has picked up the hole's box. What is in it shows at the end.</summary>
    public bool HasFoundBox { get; set; }

    /// <summary>How often its player has done what the caddie wished for.</summary>
    public int WishesDone { get; set; }

    /// <summary>From the ball to the cup, in metres; endless before the first stroke and for a lost ball.</summary>
    public float Left { get; set; } = float.PositiveInfinity;

    /// <summary>What stands on the card: a ball that isn't in costs a stroke.</summary>
    public int Count => IsIn ? Strokes : Strokes + 1;
}
