using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// A kind of object that a hole's file can name, measured in metres at size 1. A new kind needs an entry here and a drawing for the maps.
/// </summary>
sealed record PropKind
{
    public static readonly IReadOnlyDictionary<string, PropKind> All = new Dictionary<string, PropKind>
    {
        ["hut"] = new(Buildings.Hut) { ClearRadius = 4, ColliderSize = (5, 6), Height = 4 },
        ["barn"] = new(Buildings.Barn) { ClearRadius = 8, ColliderSize = (9, 14), Height = 8 },
        ["clubhouse"] = new(Buildings.Clubhouse) { ClearRadius = 17, ColliderSize = (32, 13), Height = 9 },
        ["lighthouse"] = new(Buildings.Lighthouse) { ClearRadius = 5, ColliderSize = (4.5f, 4.5f), Height = 18 },
        ["windmill"] = new(Buildings.Windmill) { ClearRadius = 6, ColliderSize = (5, 5), Height = 12 },
        ["crane"] = new(Buildings.Crane) { ClearRadius = 5, ColliderSize = (3, 3), Height = 12 },
        ["gate"] = new(Buildings.Gate) { ClearRadius = 6 },
        ["bakery"] = new(Alpine.Bakery) { ClearRadius = 9, ColliderSize = (11, 9), Height = 8 },
        ["postoffice"] = new(PostOffice.Build) { ClearRadius = 9, ColliderSize = (8, 11), Height = 12 },
        ["hive"] = new(Hives.Hive) { ClearRadius = 5, ColliderSize = (6, 6), Height = 8 },
        ["telescope"] = new(Gardens.Telescope) { ClearRadius = 6, ColliderSize = (6, 6), Height = 9 },
        ["kitetower"] = new(Kites.Tower) { ClearRadius = 8, ColliderSize = (7, 7), Height = 18 },

        ["marquee"] = new(Fairground.Marquee) { ClearRadius = 6, ColliderSize = (8, 8), Height = 4 },
        ["carousel"] = new(Fairground.Carousel) { ClearRadius = 6, ColliderSize = (7, 7), Height = 6 },
        ["bigwheel"] = new(Fairground.BigWheel) { ClearRadius = 9, ColliderSize = (12, 3), Height = 14 },

        ["bench"] = new(Things.Bench) { ColliderSize = (2, 0.8f), Height = 0.9f },
        ["sign"] = new(Signs.Build) { ClearRadius = 1, ColliderSize = (1.1f, 0.2f), Height = 1 },
        ["boat"] = new(Things.Boat) { Footing = Footing.Water, ColliderSize = (3, 7), Height = 2, BestViewAngle = 65 },
        ["rock"] = new(Things.Rock) { Footing = Footing.Shore, ColliderSize = (4, 4), Height = 3 },
        ["fox"] = new(Things.Fox) { ColliderSize = (1.2f, 1.2f), Height = 4 },
        ["lilies"] = new(Things.Lilies) { Footing = Footing.Water, Height = 0.3f },
        ["bell"] = new(Alpine.Bell) { ColliderSize = (3.4f, 1.6f), Height = 4 },
        ["snowman"] = new(Alpine.Snowman) { ColliderSize = (1.4f, 1.4f), Height = 2.6f },
        ["lantern"] = new(Gardens.Lantern) { ClearRadius = 1, ColliderSize = (0.4f, 0.4f), Height = 3.4f },
        ["moongate"] = new(Gardens.MoonGate) { ClearRadius = 6 },
        ["kite"] = new(Kites.Kite) { ColliderSize = (0.6f, 0.6f), Height = 2.8f },
        ["feather"] = new(Larks.Feather) { ClearRadius = 1.5, ColliderSize = (0.5f, 0.5f), Height = 10 },
        ["gulls"] = new(Gulls.Flock) { Footing = Footing.Anywhere },
        ["lanternbridge"] = new(Lanterns.Bridge) { ClearRadius = 18, Footing = Footing.Water, Height = 6 },

        ["balloon"] = new(HotAirBalloons.Balloon) { Footing = Footing.Anywhere, Height = 14 },
        ["balloonmarket"] = new(HotAirBalloons.Market) { Footing = Footing.Anywhere, Height = 20 },
        ["isle"] = new(Larks.Isle) { ClearRadius = 0, Footing = Footing.Anywhere, Height = 26 },
        ["ring"] = new(Gardens.Ring) { ClearRadius = 4, Height = 8 },

        ["drum"] = new(Hives.Drum) { ClearRadius = 7, Footing = Footing.Anywhere, Height = 1 },
        ["gong"] = new(Hives.Gong) { ClearRadius = 5, Footing = Footing.Anywhere, Height = 10 },
        ["trumpet"] = new(Fairground.Trumpet) { ClearRadius = 6.5, Height = 13 },
        ["updraft"] = new(Kites.Updraft) { ClearRadius = 7 },
        ["well"] = new(Gardens.Well) { ClearRadius = 4, Footing = Footing.Anywhere, Height = 0.3f },

        [InteractiveProps.Letterbox] = new(PostalProps.Letterbox) { ClearRadius = 4, Height = InteractiveProps.Height },
        [InteractiveProps.Pipe] = new(PostalProps.Pipe) { ClearRadius = 2.5, ColliderSize = (1.5f, 1.7f), Height = 1.4f },
        [InteractiveProps.Trampoline] = new(Fairground.Trampoline) { ClearRadius = 5, Height = 2 },

        ["bridge"] = new(LineProps.Bridge) { Footing = Footing.Anywhere, IsDeck = true },
        ["jetty"] = new(LineProps.Jetty) { Footing = Footing.Anywhere, IsDeck = true },
        ["stairs"] = new(LineProps.Stairs) { Footing = Footing.Anywhere, IsDeck = true },
        ["wall"] = new(LineProps.Wall) { ColliderSize = (0.4f, 0), Height = 1.2f },
        ["fence"] = new(LineProps.Fence) { ColliderSize = (0.4f, 0), Height = 1.2f },
        ["hedge"] = new(Gardens.Hedge) { ColliderSize = (1.3f, 0), Height = 1.2f, IsLeafy = true },
        ["nest"] = new(Larks.Nest) { ColliderSize = (2.4f, 0), Height = 4, IsLeafy = true },
        ["bunting"] = new(Fairground.Bunting) { ClearRadius = 1 },
        ["slalom"] = new(Alpine.Slalom) { Footing = Footing.Anywhere },
        ["lanterns"] = new(Lanterns.Row),
    };

    PropKind(Action<PropBuilder> build) => BuildAtPoint = build;

    PropKind(Action<PropBuilder, Vector3[]> build) => BuildAlongLine = build;

    /// <summary>Builds an object that stands at one point; null for kinds that run along a line.</summary>
    public Action<PropBuilder>? BuildAtPoint { get; }

    public Action<PropBuilder, Vector3[]>? BuildAlongLine { get; }

    public Footing Footing { get; init; }

    /// <summary>The radius around it in which neither trees nor mown grass may grow.</summary>
    public double ClearRadius { get; init; } = 2;

    /// <summary>
    /// The width and length of the box that balls hit, or null if they hit none; kinds that run along a line only use the width.
    /// </summary>
    public (float Width, float Length)? ColliderSize { get; init; }

    public float Height { get; init; } = 5;

    /// <summary>The angle from its front, in degrees, at which it looks best: a sail is invisible from straight ahead.</summary>
    public double BestViewAngle { get; init; }

    /// <summary>Balls come to rest on it, and people walk over it.</summary>
    public bool IsDeck { get; init; }

    /// <summary>Balls fall into it as into a bush.</summary>
    public bool IsLeafy { get; init; }
}
