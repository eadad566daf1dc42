using System.Numerics;
using Engine;

namespace Plumefrolic.Content;

/// <summary>Sets every plant of a hole on its ground: the trees of the plan, bushes at their feet, and woods on the land around.</summary>
sealed class Planting(GroundPlan plan)
{
    const float BushShare = 0.4f;
    const int MostGroves = 700;

    readonly WildLand land = new(plan);
    readonly RandomSource random = new(11);
    readonly Dictionary<string, List<Plant>> plants = [];

    public PlantGroup[] Plant()
    {
        foreach ((string kind, Vector2 place, float size) in plan.Trees)
        {
            Add(kind, place, size, depth: 0.15f * size);
            if (kind != "bush" && random.Chance(BushShare)) AddBush(kind, place, size);
        }
        AddWoods();
        return [.. PlantShapes.All.Where(shape => plants.ContainsKey(shape.Name))
            .Select(shape => new PlantGroup(shape.Name, shape.FineUntil, shape.MediumUntil, [.. plants[shape.Name]]))];
    }

    void Add(string kind, Vector2 place, float size, float depth)
    {
        if (!plants.TryGetValue(kind, out List<Plant>? list)) plants[kind] = list = [];
        var foot = new Vector3(place.X, land.Height(place) - depth, place.Y);
        list.Add(new Plant(foot, size, random.Range(0f, 360f), random.Range(0f, 1f)));
    }

    void AddBush(string kind, Vector2 tree, float size)
    {
        float angle = random.Range(0f, MathF.Tau);
        Vector2 place = tree + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * TreeForm.Of(kind).Radius * size * random.Range(0.55f, 1.15f);
        if (plan.Fairway(place) < 6f || plan.Green(place) < 4f || plan.Bunker(place) < 3f || plan.Water(place) < 2f || plan.Path(place) < 1.5f) return;
        Add("bush", place, random.Range(0.7f, 1.4f), depth: 0.1f);
    }

    /// <summary>Woods stand in patches, thicker where more of the land is wood, and larger trees stand for many small ones far away.</summary>
    void AddWoods()
    {
        float pines = (float)(plan.Wild.Of.Where(kind => kind.Key is "pine" or "poplar").Sum(kind => kind.Value) / plan.Wild.Of.Values.Sum());
        float gaps = 0.64f - 0.3f * (float)plan.Wild.Cover;
        int count = 0;
        for (int tries = 0; tries < 40000 && count < MostGroves * (float)plan.Wild.Cover; tries++)
        {
            float angle = random.Range(0f, MathF.Tau);
            float outward = MathF.Pow(random.Range(0f, 1f), 1.3f) * 560f;
            Vector2 way = new(MathF.Sin(angle), MathF.Cos(angle));
            Vector2 place = plan.Playing.Center + way * (plan.Playing.Size / 2f * 1.2f + new Vector2(outward));
            float outside = land.Outside(place);
            if (outside < 14f || Noise.Layers(place.X / 120f, place.Y / 120f, 2, 55) < gaps || land.Height(place) < 1.5f) continue;
            Add(random.Chance(pines) ? "grove-pine" : "grove-round", place, random.Range(0.6f, 1.2f) + outside / 800f, depth: 0.5f);
            count++;
        }
    }
}
