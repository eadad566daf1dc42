using System.Numerics;
using Engine;

namespace Plumefrolic.Content;

/// <summary>Decides what grows on each metre of a hole.</summary>
sealed class GrowthMap(GroundPlan plan, HeightGrid heights)
{
    readonly List<string> kinds = ["", "grass", "reeds", "strays"];

    public Growth Build()
    {
        int count = heights.Heights.Count;
        var numbers = new byte[count];
        for (int i = 0; i < count; i++)
        {
            Vector2 place = heights.Corner + new Vector2(i % heights.Columns, i / heights.Columns) * heights.Step;
            string kind = KindAt(place);
            if (!kinds.Contains(kind)) kinds.Add(kind);
            numbers[i] = (byte)kinds.IndexOf(kind);
        }
        return new Growth([.. kinds], numbers);
    }

    string KindAt(Vector2 place)
    {
        float water = plan.Water(place);
        if (plan.Fairway(place) < 5f || plan.Green(place) < 2.4f || plan.Bunker(place) < 0.5f || plan.Path(place) < 0.3f || water < 0.4f) return "";
        if (heights.SteepnessAt(place.X, place.Y) > 0.58f) return "";
        if (water < 2.6f) return "reeds";
        if (plan.Field(place) is { Distance: < 0f, Kind: var field }) return field;
        return Noise.Value(place.X * 0.22f, place.Y * 0.22f, 12) > 0.62f ? "strays" : "grass";
    }
}
