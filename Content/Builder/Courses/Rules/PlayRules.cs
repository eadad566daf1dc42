namespace Plumefrolic.Content;

/// <summary>
/// Checks that everyone can play the hole: golfers with short and long drivers find a place to land, and a dry way on from there.
/// </summary>
sealed class PlayRules(HoleDesign design, HoleFaults faults)
{
    /// <summary>How far four golfers drive, and the room that each needs there.</summary>
    static readonly (double Reach, double Room)[] Drivers = [(180, 24), (200, 24), (230, 20), (260, 20)];

    /// <summary>The safe plan is for a 200 m driver, the bold one for 260 m. Both reach less from the fairway.</summary>
    static readonly (string Name, double Drive, double Fairway)[] Plans = [("safe", 200, 183), ("bold", 260, 227)];

    readonly HoleGround ground = design.Ground;
    readonly HoleFile hole = design.File;

    public void Check()
    {
        CheckLengths();
        CheckLandings();
        CheckPlans();
        CheckNextShots();
        CheckSight();
    }

    void CheckLengths()
    {
        faults.Require(hole.Tees["T1"] is { X: 0, Z: 0 } && Math.Abs(ground.AimPoint.X) < 0.5, "tees",
            "T1 must be at 0, 0 and aim along z");
        (double min, double max) = hole.Par switch { 3 => (95, 190), 4 => (230, 400), _ => (420, 510) };
        foreach ((string name, Spot tee) in hole.Tees)
            faults.RequireWithin(hole.LengthFrom(name), min, max, "par", $"the length from {name} for par {hole.Par}");
        faults.RequireWithin(hole.LengthFrom("T1") - hole.LengthFrom("T2"), 10, 45, "tees", "the distance between the tees");
    }

    void CheckLandings()
    {
        if (hole.Par == 3) return;
        faults.Require(hole.Drive is not { } drive || IsFairway(drive), "drive", "the tee shot's target isn't on the fairway");
        foreach ((string name, Spot tee) in hole.Tees)
        {
            foreach ((double reach, double room) in Drivers)
            {
                bool hasLanding = hole.LengthFrom(name) <= reach * 1.03 || HasLanding(tee, reach, room);
                faults.Require(hasLanding, "fairways", $"a {reach} m drive from {name} finds no fairway to land on");
            }
        }
    }

    /// <summary>Tries landing places across the fairway at the full length of the drive, then at shorter ones.</summary>
    bool HasLanding(Spot tee, double reach, double room)
    {
        const double Step = 1.5;
        double heading = tee.HeadingTo(ground.AimPoint);
        for (double length = reach; length >= reach * 0.75; length -= 5)
        {
            double width = 0;
            int steps = (int)(0.7 * length / Step);
            for (int i = -steps; i <= steps; i++)
            {
                (double sin, double cos) = Math.SinCos(heading + i * Step / length);
                var point = new Spot(tee.X + length * sin, tee.Z + length * cos);
                width = IsFairway(point) && design.IsDry(tee, point) ? width + Step : 0;
                if (width >= room) return true;
            }
        }
        return false;
    }

    bool IsFairway(Spot point) => ground.At(point) is { Fairway: < 0, Bunker: > 0 };

    void CheckPlans()
    {
        var shots = new Dictionary<string, List<double>>();
        foreach ((string name, double drive, double fairway) in Plans)
        {
            Spot[] stops = [hole.Tees["T1"], .. hole.Plays[name], hole.Green.At];
            shots[name] = [];
            for (int i = 0; i + 1 < stops.Length; i++)
            {
                (Spot from, Spot to, string shot) = (stops[i], stops[i + 1], $"{name} shot {i + 1}");
                double length = from.DistanceTo(to);
                shots[name].Add(Math.Round(length));
                faults.Require(length <= (i == 0 ? drive : fairway) + 0.5, "plays", $"{shot} is {length:0} m, too far");
                if (design.FindTreeInFlight(from, to) is { } tree) faults.Require(false, "plays", $"{shot} hits {tree}");
                faults.Require(design.IsDry(from, to), "plays",
                    $"{shot} doesn't clear the water, which ends {design.RequiredCarry(from, to):0} m along its {length:0} m");
                if (i + 2 == stops.Length) continue;
                faults.Require(ground.At(to) is { Fairway: < -3 } or { Green: < 0 }, "plays", $"{shot} misses the fairway");
                faults.Require(ground.At(to).Bunker > 3, "plays", $"{shot} ends in sand");
            }
            faults.Require(stops.Length - 1 <= (hole.Par > 3 ? hole.Par - 2 : 2), "plays", $"the {name} plan has too many shots");
        }
        bool isWorthwhile = shots["bold"].Count < shots["safe"].Count || shots["bold"][^1] <= shots["safe"][^1] - 25;
        faults.Require(isWorthwhile, "plays", "the bold plan gains too little");
    }

    /// <summary>Checks that a 200 m driver can get nearer to the green from every sensible place without landing in water.</summary>
    void CheckNextShots()
    {
        const double Reach = 183;
        List<Spot> points = [.. SampleFairwayPoints().Where(point => ground.At(point) is { Water: > 3, Bunker: > 0 })];
        Spot green = hole.Green.At;
        foreach (Spot from in points)
        {
            double distanceLeft = from.DistanceTo(green);
            if (distanceLeft < 25) continue;
            bool canGoOn = distanceLeft <= Reach && design.IsDry(from, green);
            for (int i = 0; i < points.Count && !canGoOn; i += 3)
            {
                bool isNearer = from.DistanceTo(points[i]) is >= 40 and <= Reach && points[i].DistanceTo(green) < distanceLeft - 25;
                canGoOn = isNearer && design.IsDry(from, points[i]);
            }
            faults.Require(canGoOn, "fairways", $"no shot from {from} leads on without water in its way");
        }
        foreach ((string name, Spot tee) in hole.Tees)
        {
            bool IsEasy(Spot to) => tee.DistanceTo(to) is >= 60 and <= 200 && design.IsDry(tee, to) && design.RequiredCarry(tee, to) <= 170;
            faults.Require(IsEasy(green) || points.Exists(IsEasy), "tees", $"every shot from {name} must carry more than 170 m of water");
        }
    }

    IEnumerable<Spot> SampleFairwayPoints()
    {
        foreach (Band fairway in ground.Fairways)
        {
            for (int i = 0; i < fairway.Points.Length; i += 4)
            {
                (double x, double z, double? width) = fairway.Points[i];
                yield return new Spot(x, z);
                yield return new Spot(x + 0.6 * width!.Value, z);
                yield return new Spot(x - 0.6 * width.Value, z);
            }
        }
    }

    void CheckSight()
    {
        foreach ((string name, Spot tee) in hole.Tees)
        {
            if (hole.Par == 3)
            {
                RequireSight("flag", hole.Green.At, 2);
                continue;
            }
            if (hole.Plays["safe"] is [var safe, ..]) RequireSight("safe landing place", safe, 0.5);
            if (hole.Plays["bold"] is [var bold, ..]) RequireSight("bold landing place", bold, 1.5);

            void RequireSight(string what, Spot point, double visibleHeight)
            {
                if (design.FindObstruction(tee, point, visibleHeight) is { } obstruction)
                    faults.Require(false, "tees", $"{obstruction} hides the {what} from {name}");
            }
        }
    }
}
