namespace Plumefrolic.Content;

/// <summary>Checks the names and numbers in a hole's file. Everything that reads a hole relies on them.</summary>
sealed class ValueRules(HoleFile hole, HoleFaults faults)
{
    static readonly string[] Flowers =
        ["larkspur", "poppy", "buttercup", "daisy", "wheat", "snowbell", "moonpetal", "thrift", "tea", "marram", HoleGround.Bog];
    static readonly string[] LightNames = ["dawn", "morning", "day", "evening", "moonlight"];
    static readonly string[] SkyNames = ["heaps", "tower", "bank", "streaks"];
    static readonly string[] Grasses = ["fresh", "dry", "deep", "snow", "dune"];

    public void Check()
    {
        CheckFrame();
        CheckGround();
        CheckGreen();
        CheckPlants();
        faults.Require(hole.Props.Count(CourseSkills.HasSkill) <= 1, "props", "only one prop may start the course's skill");
        int boxes = hole.Props.Count(static prop => prop.Is == InteractiveProps.Letterbox);
        int pipes = hole.Props.Count(static prop => prop.Is == InteractiveProps.Pipe);
        faults.Require(boxes <= 1 && boxes == pipes, "props", "a hole needs one letterbox and one pipe, or neither");
        for (int i = 0; i < hole.Props.Length; i++)
        {
            HoleFile.Prop prop = hole.Props[i];
            PropKind? kind = PropKind.All.GetValueOrDefault(prop.Is);
            bool isAtPoint = prop is { At: not null, Line: null } && kind?.BuildAtPoint is not null;
            bool isAlongLine = prop is { At: null, Line.Length: > 1 } && kind?.BuildAlongLine is not null;
            faults.Require(isAtPoint || isAlongLine, $"props[{i}]", $"there is no prop '{prop.Is}', or it can't be placed this way");
            bool isTrumpet = prop.Is == Trumpet.Kind;
            faults.Require(isTrumpet == prop.To is not null, $"props[{i}]",
                "a trumpet, and only a trumpet, needs a place that it blows to");
            faults.Require(prop.Up == 0 || Balloons.IsBalloon(prop), $"props[{i}]", "only balloons can float above the ground");
            faults.RequireWithin(prop.Up, 0, 60, $"props[{i}]", "the height above the ground");
        }
    }

    void CheckFrame()
    {
        faults.RequireWithin(hole.Hole, 1, 18, "hole", "the hole's number");
        faults.RequireWithin(hole.Par, 3, 5, "par", "par");
        faults.RequireWithin(hole.Index, 1, 18, "index", "the stroke index");
        RequireOneOf(LightNames, hole.Light, "light", "the light");
        RequireOneOf(SkyNames, hole.Sky, "sky", "the sky");
        faults.Require(hole.Tees.Count == 2 && hole.Tees.ContainsKey("T1") && hole.Tees.ContainsKey("T2"), "tees",
            "a hole needs T1 and T2");
        faults.Require(hole.Tees.Values.All(tee => tee.Extra is not null), "tees", "a tee needs x, z and its height");
        faults.Require(hole.Plays.ContainsKey("safe") && hole.Plays.ContainsKey("bold"), "plays", "the plans must be 'safe' and 'bold'");
        faults.Require(hole.Bounds.Length > 2, "bounds", "the bounds need at least three points");
        faults.Require(hole.Wind.Toward.Length == 2 && hole.Wind.Speed.Length == 2, "wind",
            "toward and speed need a minimum and a maximum");
        faults.RequireWithin(hole.Wind.Speed[^1], 0, 8, "wind", "the wind speed");
        faults.Require(hole.Postcard.Eye.Length == 3 && hole.Postcard.Look.Length == 3, "postcard",
            "eye and look each need x, height and z");
        RequireOneOf(Grasses, hole.Wild.Grass, "wild", "grass");
        faults.RequireWithin(hole.Wild.Hills, 0, 2, "wild", "the height of the hills");
        faults.RequireWithin(hole.Wild.Waves, 0, 1, "wild", "the height of the waves");
        faults.RequireWithin(hole.Wild.Clouds, 0, 1, "wild", "the share of clouds");
        faults.RequireWithin(hole.Terraces, 0, 4, "terraces", "the height of a terrace");
        faults.Require(hole.Wild.Sea is null or { Length: 2 }, "wild", "the sea needs two angles");
        faults.RequireWithin(hole.Wild.Cover, 0, 1, "wild", "the share of woodland");
        CheckMix(hole.Wild.Of, "wild");
    }

    void RequireOneOf(string[] names, string name, string entry, string what) =>
        faults.Require(names.Contains(name), entry, $"{what} must be one of {string.Join(", ", names)}, not '{name}'");

    void CheckGround()
    {
        bool hasHeights = hole.Route.Length > 1 && Array.TrueForAll(hole.Route, point => point.Extra is not null);
        faults.Require(hasHeights, "route", "a point of the route needs x, z and its height");
        faults.Require(hole.Sides.Length == 2, "sides", "a hole needs a left and a right side");
        for (int i = 0; i < hole.Shapes.Length; i++) CheckShape(hole.Shapes[i], $"shapes[{i}]");
        CheckBands(hole.Fairways, "fairways", 6, 40);
        CheckBands(hole.Streams, "streams", 2, 6);
        CheckBands(hole.Slides, "slides", 3, 12);
        for (int i = 0; i < hole.Bunkers.Length; i++) faults.RequireWithin(hole.Bunkers[i].Deep, 0.4, 1.8, $"bunkers[{i}]", "the depth");
        for (int i = 0; i < hole.Lakes.Length; i++) faults.RequireWithin(hole.Lakes[i].Shore, 5, 20, $"lakes[{i}]", "the shore");
    }

    void CheckShape(HoleFile.Shape shape, string entry)
    {
        int heights = (shape.Hill is null ? 0 : 1) + (shape.Ridge is null ? 0 : 1) + (shape.Step is null ? 0 : 1);
        faults.Require(heights == 1, entry, "a shape must be exactly one of hill, ridge and step");
        faults.RequireWithin(shape.Hill ?? shape.Ridge ?? shape.Step ?? 0, -15, 20, entry, "the height");
        faults.Require(shape is { Hill: null } or { At: not null, Line: null, R.Length: 2 }, entry, "a hill needs a place and two radii");
        faults.Require(shape is { Ridge: null } or { At: null, Line.Length: > 1, R.Length: 1 }, entry, "a ridge needs a line and a radius");
        faults.Require(shape is { Step: null } or { At: null, Line.Length: > 1 }, entry, "a step needs a line");
        if (shape.Step is not null) faults.RequireWithin(shape.Over, 8, 40, entry, "the width of the step");
    }

    void CheckBands(Spot[][] bands, string entry, double min, double max)
    {
        for (int i = 0; i < bands.Length; i++)
        {
            faults.Require(bands[i].Length > 1, $"{entry}[{i}]", "a line needs two points");
            foreach (Spot point in bands[i]) faults.RequireWithin(point.Extra ?? 0, min, max, $"{entry}[{i}]", "the half width");
        }
    }

    void CheckGreen()
    {
        HoleFile.GreenPart green = hole.Green;
        faults.Require(green.Cups.Length == 6, "green.cups", "a green needs six cups");
        faults.Require(green.Tilt.Length == 2, "green.tilt", "a green's tilt needs an x and a z value");
        faults.RequireWithin(Math.Sqrt(green.Tilt.Sum(tilt => tilt * tilt)), 0, 1.9, "green.tilt", "the tilt");
        faults.Require((green.Bumps ?? []).All(bump => bump.Length == 4), "green.bumps", "a bump needs x, z, its radius and its height");
        foreach (HoleFile.Tier tier in green.Tiers ?? [])
        {
            faults.Require(tier.Line.Length == 2, "green.tiers", "a tier's line needs exactly two points");
            faults.RequireWithin(tier.Rise, 0.2, 0.6, "green.tiers", "the rise");
            faults.RequireWithin(tier.Over, 5.5, 12, "green.tiers", "the width");
        }
    }

    void CheckPlants()
    {
        for (int i = 0; i < hole.Meadows.Length; i++)
            faults.Require(Flowers.Contains(hole.Meadows[i].Of), $"meadows[{i}]", $"there is no meadow of '{hole.Meadows[i].Of}'");
        for (int i = 0; i < hole.Groves.Length; i++)
        {
            HoleFile.Grove grove = hole.Groves[i];
            faults.RequireWithin(grove.Gap, 6, 20, $"groves[{i}]", "the gap");
            faults.Require(grove.Edge is { Length: > 2 } != grove.Line is { Length: > 1 }, $"groves[{i}]",
                "a grove needs an edge or a line");
            CheckMix(grove.Of, $"groves[{i}]");
        }
        for (int i = 0; i < hole.Trees.Length; i++)
        {
            faults.Require(TreeKind.All.ContainsKey(hole.Trees[i].Kind), $"trees[{i}]", $"there is no tree '{hole.Trees[i].Kind}'");
            faults.RequireWithin(hole.Trees[i].Size, 0.5, 3, $"trees[{i}]", "the size");
        }
    }

    void CheckMix(Dictionary<string, double> mix, string entry)
    {
        faults.Require(mix.Count > 0, entry, "the mix needs at least one kind of tree");
        foreach (string kind in mix.Keys) faults.Require(TreeKind.All.ContainsKey(kind), entry, $"there is no tree '{kind}'");
    }
}
