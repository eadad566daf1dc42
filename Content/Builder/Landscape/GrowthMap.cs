using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Decides what grows on each metre of a hole.</summary>
sealed class GrowthMap(GroundPlan plan, HeightGrid heights)
{
    public TuftMap Build()
    {
        var foundKinds = new string[heights.Heights.Count];
        Parallel.For(0, foundKinds.Length, i =>
            foundKinds[i] = KindAt(heights.Corner + new Vector2(i % heights.Columns, i / heights.Columns) * heights.Step));
        List<string> kinds = ["", .. foundKinds.Distinct().Where(kind => kind.Length > 0).Order(StringComparer.Ordinal)];
        return new TuftMap([.. kinds.Select(kind => kind.Length == 0 ? kind : plan.Palette.TuftName(kind))],
            Array.ConvertAll(foundKinds, kind => (byte)kinds.IndexOf(kind)));
    }

    string KindAt(Vector2 point)
    {
        float water = plan.DistanceToWater(point);
        if (plan.DistanceToGreen(point) < 2.4f || plan.DistanceToBunker(point) < 0.5f) return "";
        if (plan.DistanceToFairway(point) < 5f) return IsClover(point) ? "clover" : "";
        if (plan.DistanceToPath(point) < 0.3f || plan.DistanceToSlide(point) < 1f || water < 0.4f) return "";
        if (heights.GetSteepness(point.X, point.Y) > 0.58f) return "";
        if (water < 2.6f) return "reeds";
        if (plan.FindNearestField(point) is { Distance: < 0f, Kind: var field })
            return TuftShapes.All.ContainsKey(field) ? field : plan.Tuft;
        bool isPatch = Noise.Value(point.X * 0.22f, point.Y * 0.22f, 12) > 0.62f;
        if (plan.Tuft == "frost") return isPatch ? plan.Tuft : ""; // most of it lies below the snow
        return isPatch ? "strays" : plan.Tuft;
    }

    /// <summary>
    /// Whether clover grows here. It is lower than the mower's blades and gives some detail to close views of a wide lawn.
    /// </summary>
    bool IsClover(Vector2 point) =>
        plan.Tuft != "frost" && plan.DistanceToPath(point) > 0.3f && plan.DistanceToSlide(point) > 1f && plan.DistanceToWater(point) > 2.6f
        && Noise.Value(point.X * 0.31f, point.Y * 0.31f, 21) > 0.6f;
}
