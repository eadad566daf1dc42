namespace Plumefrolic.Content;

/// <summary>Checks that putts can be holed at every cup: it has room, and the green around it is nearly flat.</summary>
sealed class CupRules(HoleGround ground, HoleFaults faults)
{
    const string Entry = "green.cups";
    const int Directions = 12;

    static readonly double[] Radii = [0, 1.5, 3, 4];

    public void Check()
    {
        Spot[] cups = ground.File.Green.Cups;
        double[] distancesToEdge = Array.ConvertAll(cups, cup => -ground.DistanceToGreen(cup.X, cup.Z));
        for (int i = 0; i < cups.Length; i++)
        {
            Spot cup = cups[i];
            faults.Require(distancesToEdge[i] >= 4, Entry, $"H{i + 1} is {distancesToEdge[i]:0.0} m from the edge; it needs at least 4 m");
            faults.Require(ground.At(cup) is { Bunker: >= 7, Water: >= 7 }, Entry, $"H{i + 1} has sand or water within 7 m");
            double slope = MaxSlopeAround(cup);
            faults.Require(slope < 0.02, Entry, $"the green slopes by {slope * 100:0.0} % around H{i + 1}; it must be less than 2 %");
            for (int j = 0; j < i; j++)
                faults.Require(cups[j].DistanceTo(cup) >= 3, Entry, $"H{j + 1} and H{i + 1} are less than 3 m apart");
        }
        faults.Require(distancesToEdge.Take(3).Sum() > distancesToEdge.Skip(3).Sum() - 1.5, Entry,
            "the first three cups need more room than the last three");
    }

    double MaxSlopeAround(Spot cup)
    {
        double steepest = 0;
        foreach (double radius in Radii)
        {
            for (int i = 0; i < Directions; i++)
            {
                (double sin, double cos) = Math.SinCos(i * Math.Tau / Directions);
                steepest = Math.Max(steepest, HoleGround.GetSlope(ground.GreenHeight, cup.X + radius * cos, cup.Z + radius * sin, 0.2));
            }
        }
        return steepest;
    }
}
