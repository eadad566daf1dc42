namespace Plumefrolic.Content;

/// <summary>Checks that balls roll well on mown ground: it is nowhere too steep, too sharply bent, or under water.</summary>
sealed class GroundRules(HoleGround ground, HoleFaults faults)
{
    public void Check()
    {
        CheckTees();
        for (int i = 0; i < ground.Fairways.Count; i++) CheckFairway(ground.Fairways[i], $"fairways[{i}]");
        for (int i = 0; i < ground.GreenEdge.Points.Length; i += 3)
        {
            (double x, double z, _) = ground.GreenEdge.Points[i];
            CheckBend(x, z, "green.edge");
            foreach (double offset in (double[])[-3, 3])
            {
                CheckBend(x + offset, z, "green.edge");
                CheckBend(x, z + offset, "green.edge");
            }
        }
    }

    void CheckTees()
    {
        foreach ((string name, Spot tee) in ground.File.Tees)
            faults.Require(ground.At(tee) is { Water: > 8, Bounds: < -12 }, "tees", $"{name} is too close to water or to the bounds");
        if (ground.Fairways.Count == 0) return;
        double lowest = ground.Fairways.Min(fairway => fairway.Points.Take(8).Min(point => ground.At(point).Height));
        double drop = ground.File.Tees["T1"].Extra!.Value - lowest;
        faults.Require(drop > 5, "tees", $"T1 is {drop:0.0} m above the fairway; it must be more than 5 m above it");
    }

    void CheckFairway(Band fairway, string entry)
    {
        for (int i = 0; i < fairway.Points.Length; i++)
        {
            (double centerX, double z, double? width) = fairway.Points[i];
            foreach (double side in (double[])[-0.7, 0, 0.7])
            {
                GroundPlace place = ground.At(centerX + side * width!.Value, z);
                if (place is not { Fairway: < 0, Bunker: > 2, Green: > 0 }) continue;
                double slope = ground.SlopeAt(centerX + side * width.Value, z, 1);
                faults.Require(slope < 0.42, entry, $"the fairway is too steep at {place}: {slope * 100:0} %");
                faults.Require(place.Height > 0.45, entry, $"the fairway is too low at {place}");
            }
            if (i % 2 == 0)
                foreach (double side in (double[])[-0.6, 0, 0.6]) CheckBend(centerX + side * width!.Value, z, entry);
        }
    }

    /// <summary>Checks that two neighbouring facets of the ground, each two metres long, differ by less than ten degrees.</summary>
    void CheckBend(double x, double z, string entry)
    {
        const double FacetLength = 2, MaxBend = 0.17;
        GroundPlace place = ground.At(x, z);
        if (place is not { Bunker: > 2.5, Water: > 3.5 }) return;
        double doubleHeight = 2 * place.Height;
        double bendX = Math.Abs(ground.HeightAt(x + FacetLength, z) + ground.HeightAt(x - FacetLength, z) - doubleHeight);
        double bendZ = Math.Abs(ground.HeightAt(x, z + FacetLength) + ground.HeightAt(x, z - FacetLength) - doubleHeight);
        double bend = Math.Max(bendX, bendZ) / FacetLength;
        faults.Require(bend < MaxBend, entry, $"the ground bends too sharply at {place}: {Math.Atan(bend) * 180 / Math.PI:0} degrees");
    }
}
