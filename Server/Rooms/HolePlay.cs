using pv;

namespace Plumefrolic.Server;

/// <summary>A ball on one hole, and the progress of its current stroke.</summary>
sealed class HolePlay
{
    /// <summary>Includes penalties.</summary>
    public int Strokes { get; set; }

    public StrokePhase Phase { get; set; }

    /// <summary>When the player pressed for the current stroke. The swing and its animation don't use up the player's time.</summary>
    public DateTime PressedAt { get; set; }

    /// <summary>When a press was reported whose cursor is still rising. The stroke follows some seconds later.</summary>
    public DateTime PressReportedAt { get; set; }

    /// <summary>When the flying ball comes to rest.</summary>
    public DateTime StopsAt { get; set; }

    public StrokeTally Tally { get; } = new();

    /// <summary>Whether the ball is in the cup.</summary>
    public bool IsHoled => HoledBy != 0;

    /// <summary>The player who holed the ball, because partners swap their balls; 0 while it isn't in the cup.</summary>
    public long HoledBy { get; set; }

    public bool HasReachedGreen { get; set; }

    /// <summary>Whether the hole is over for this ball, holed or not.</summary>
    public bool IsFinished { get; set; }

    /// <summary>The index of the ball in its party; 0 where each player has one ball.</summary>
    public int Ball { get; init; }

    /// <summary>All strokes with this ball, without penalties.</summary>
    public List<SHOT_INFO_EX> Shots { get; } = [];

    /// <summary>The last stroke, which tells where the ball lies.</summary>
    public SHOT_INFO_EX? Last => Shots.Count > 0 ? Shots[^1] : null;

    /// <summary>The notices that were sent about the current stroke.</summary>
    public List<AsyncSocketClass> StrokeNotices { get; } = [];

    /// <summary>The notices about items that help the current stroke, or the one that the player is aiming.</summary>
    public List<AsyncSocketClass> ItemNotices { get; } = [];

    /// <summary>The notices about what the player has done while aiming, the last of each kind.</summary>
    public List<sGAME_NOT_GAME_CONTROL_PLAY> AimingNotices { get; } = [];

    /// <summary>Whether the gauge is running or the ball is moving.</summary>
    public bool IsBeingStruck => Phase != StrokePhase.Aiming
        || AimingNotices.FindLast(static notice => GetAction(notice) is PLAYERACTION.GAUGESTART or PLAYERACTION.GAUGECANCEL) is { } last
        && GetAction(last) == PLAYERACTION.GAUGESTART;

    static PLAYERACTION GetAction(sGAME_NOT_GAME_CONTROL_PLAY notice) => (PLAYERACTION)notice.gameControlPlayData[0];

    /// <summary>The state of the ball before the current stroke.</summary>
    public BallState StateBeforeStroke { get; set; } = new(0, null, 0f);

    public BallState State => new(Strokes, Last, BirdPoints);

    /// <summary>The length of the first stroke in metres; 0 if there is none yet, and for a lost ball.</summary>
    public float DriveLength { get; set; }

    /// <summary>The bird points for the strokes with this ball.</summary>
    public float BirdPoints { get; set; }

    /// <summary>The reasons for the bird points.</summary>
    public List<eSHOT_COMPENSATION> GoodShots { get; } = [];

    /// <summary>Whether the ball has picked up a special skill during the current stroke.</summary>
    public bool HasFoundSkill { get; set; }

    /// <summary>Whether the ball has picked up the box on this hole. Its contents are shown at the end.</summary>
    public bool HasFoundBox { get; set; }

    /// <summary>How often the player has fulfilled the caddie's wish.</summary>
    public int FulfilledWishes { get; set; }

    /// <summary>The distance from the ball to the cup in metres; infinite before the first stroke and for a lost ball.</summary>
    public float DistanceToCup { get; set; } = float.PositiveInfinity;

    /// <summary>The strokes on the score card: a ball that isn't in the cup costs one more.</summary>
    public int CountedStrokes => IsHoled ? Strokes : Strokes + 1;
}
