namespace Plumefrolic.Content;

/// <summary>Balls roll well on mown ground: nowhere is it too steep, too sharply bent, or under water.</summary>
sealed class GroundRules(HoleGround ground, HoleFaults faults)
{
    public void Check()
    {
        CheckTees();
        for (int i = 0; i < ground.Fairways.Count; i++) CheckFairway(ground.Fairways[i], $"fairways[{i}]");
        for (int i = 0; i < ground.GreenEdge.Points.Length; i += 3)
        {
            Spot edge = ground.GreenEdge.Points[i];
            foreach ((double x, double z) in ((double, double)[])[(0, 0), (3, 0), (-3, 0), (0, 3), (0, -3)]) CheckBend(edge.X + x, edge.Z + z, "green.edge");
        }
    }

    void CheckTees()
    {
        foreach ((string name, Spot tee) in ground.File.Tees)
            faults.Need(ground.Water(tee.X, tee.Z) > 8 && ground.Bounds.Distance(tee.X, tee.Z) < -12, "tees", $"{name} is too near to water or to the bounds");
        if (ground.Fairways.Count == 0) return;
        double drop = ground.File.Tees["T1"].Extra!.Value - ground.Fairways.Min(fairway => fairway.Points.Take(8).Min(point => ground.Height(point.X, point.Z)));
        faults.Need(drop > 5, "tees", $"T1 is {drop:0.0} m above the fairway, not more than 5");
    }

    void CheckFairway(Band fairway, string entry)
    {
        for (int i = 0; i < fairway.Points.Length; i++)
        {
            (double middle, double z, double? width) = fairway.Points[i];
            foreach (double side in (double[])[-0.7, 0, 0.7])
            {
                double x = middle + side * width!.Value;
                if (ground.Fairway(x, z) >= 0 || ground.Bunker(x, z) <= 2 || ground.Green(x, z) <= 0) continue;
                double slope = ground.Slope(x, z, 1);
                faults.Need(slope < 0.42, entry, $"the fairway slopes by {slope * 100:0} % at {new Spot(x, z)}");
                faults.Need(ground.Height(x, z) > 0.45, entry, $"the fairway is too low at {new Spot(x, z)}");
            }
            if (i % 2 == 0)
                foreach (double side in (double[])[-0.6, 0, 0.6]) CheckBend(middle + side * width!.Value, z, entry);
        }
    }

    /// <summary>Two facets of the ground, two metres long each, differ by less than ten degrees.</summary>
    void CheckBend(double x, double z, string entry)
    {
        const double Facet = 2, MostBend = 0.17;
        if (ground.Bunker(x, z) <= 2.5 || ground.Water(x, z) <= 3.5) return;
        double twice = 2 * ground.Height(x, z);
        double across = Math.Abs(ground.Height(x + Facet, z) + ground.Height(x - Facet, z) - twice);
        double along = Math.Abs(ground.Height(x, z + Facet) + ground.Height(x, z - Facet) - twice);
        double bend = Math.Max(across, along) / Facet;
        faults.Need(bend < MostBend, entry, $"the ground bends by {Math.Atan(bend) * 180 / Math.PI:0} degrees at {new Spot(x, z)}");
    }
}
