namespace Plumefrolic.Content;

/// <summary>A hole as a player meets it: its ground, its trees, and how shots fly over both.</summary>
sealed class HoleDesign(HoleGround ground)
{
    /// <summary>Metres of dry ground that must surround the point where a ball stops.</summary>
    const double MinDryMargin = 4;

    /// <summary>The fraction of its flight after which a ball may fall through leaves that hang over a lane.</summary>
    const double MinFractionThroughLeaves = 0.8;

    public HoleGround Ground => ground;

    public HoleFile File => ground.File;

    public IReadOnlyList<StandingTree> Trees { get; } = [.. new HolePlanting(ground).PlantTrees()
        .Select(tree => StandingTree.Create(ground, tree))];

    /// <summary>The fraction of a shot's length that the ball flies; it rolls the rest.</summary>
    static double CarryFraction(double length) => length > 165 ? 0.89 : length > 120 ? 0.92 : 0.95;

    /// <summary>How far a shot must fly to be past the last water on its way.</summary>
    public double RequiredCarry(Spot from, Spot to)
    {
        const double Step = 2;
        double length = from.DistanceTo(to), carry = 0;
        for (double distance = 0; distance <= length; distance += Step)
            if (ground.At(from.Toward(to, distance / length)).Water < 0) carry = distance;
        return carry;
    }

    /// <summary>Whether the ball flies over all water and comes to rest on land.</summary>
    public bool IsDry(Spot from, Spot to)
    {
        double length = from.DistanceTo(to);
        return ground.At(to).Water > MinDryMargin && RequiredCarry(from, to) + 3 <= CarryFraction(length) * length;
    }

    /// <summary>The first tree that a shot doesn't clear. Irons fly higher than the driver.</summary>
    public StandingTree? FindTreeInFlight(Spot from, Spot to)
    {
        double length = from.DistanceTo(to), carryLength = CarryFraction(length) * length, steepness = length > 185 ? 0.12 : 0.17;
        double start = ground.At(from).Height, end = ground.At(to).Height;
        foreach (StandingTree tree in Trees)
        {
            Nearest nearest = Nearest.To(tree.Position.X, tree.Position.Z, from, to);
            double fraction = nearest.Fraction * length / carryLength, radius = tree.CrownRadius + 0.5;
            double height = start + (end - start) * fraction + 4 * steepness * carryLength * fraction * (1 - fraction);
            if (fraction <= 0 || fraction >= (tree.Kind.FormsCanopy ? MinFractionThroughLeaves : 1) || tree.CanPassBelow(height + 1))
                continue;
            if (nearest.SquaredDistance < radius * radius && tree.Top > height - 1) return tree;
        }
        return null;
    }

    /// <summary>What hides a point from the camera behind a ball on the tee; null if nothing does.</summary>
    /// <param name="visibleHeight">The height above the ground that must be visible.</param>
    public string? FindObstruction(Spot tee, Spot point, double visibleHeight)
    {
        const double Step = 2.5;
        double aimDistance = tee.DistanceTo(ground.AimPoint), ax = (ground.AimPoint.X - tee.X) / aimDistance,
            az = (ground.AimPoint.Z - tee.Z) / aimDistance;
        var eye = new Spot(tee.X - 3.75 * ax + 0.75 * az, tee.Z - 3.75 * az - 0.75 * ax);
        double eyeHeight = tee.Extra!.Value + 1.75, targetHeight = ground.At(point).Height + visibleHeight,
            distance = eye.DistanceTo(point);
        for (int i = 3; i < (int)(distance / Step) - 1; i++)
        {
            double fraction = Step * i / distance;
            if (ground.At(eye.Toward(point, fraction)).Height > eyeHeight + (targetHeight - eyeHeight) * fraction)
                return $"the ground {Step * i:0} m out";
        }
        foreach (StandingTree tree in Trees)
        {
            Nearest nearest = Nearest.To(tree.Position.X, tree.Position.Z, eye, point);
            bool isBetween = nearest.Fraction is > 0 and < 1 && nearest.SquaredDistance < tree.CrownRadius * tree.CrownRadius;
            double height = eyeHeight + (targetHeight - eyeHeight) * nearest.Fraction;
            if (isBetween && tree.Top > height && !tree.CanPassBelow(height)) return tree.ToString();
        }
        return null;
    }
}
