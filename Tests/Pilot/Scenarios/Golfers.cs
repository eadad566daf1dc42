using System.Numerics;
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>All golfers side by side on the first tee: how they look, and whether their movements fit.</summary>
sealed class Golfers : Scenario
{
    static readonly string[] Types = ["D01", "D02", "D03", "D04"];
    static readonly (string Clip, float Share)[] Moments =
        [("DRIVER_STAND_IDLE01", 0.2f), ("DRIVER_UPSWING01", 1f), ("DRIVER_DOWNSWING01", 0.4f), ("DRIVER_FINISH01", 0.4f), ("HOLE_BIRDIE01", 0.5f)];

    public override string Name => "golfers";

    public override string Summary => "the golfers on the first tee, in the moments of a swing";

    public override string Fly(GamePilot pilot)
    {
        Scenes.AddSource(HoleScenes.Find);
        Scenes.Load("C01H01");
        pilot.Step(2);
        Vector3 tee = SceneObject.Find("T1")!.Transform.Position;
        Vector3 cup = SceneObject.Find("H1")!.Transform.Position;
        Vector3 ahead = Vector3.Normalize((cup - tee) with { Y = 0f });
        var side = new Vector3(ahead.Z, 0f, -ahead.X);
        List<Animator> golfers = [.. Types.Select((type, i) => Stand(type, tee + side * (i - 1.5f) * 1.5f, ahead))];

        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = tee + ahead * 5f + new Vector3(0f, 1.4f, 0f);
        camera.Transform.LookAt(tee + new Vector3(0f, 0.75f, 0f));
        foreach ((string clip, float share) in Moments)
        {
            foreach (Animator golfer in golfers)
                if (!golfer.Play(clip, from: share)) throw new PilotFault($"{golfer.Model!.Name} has no {clip}");
            pilot.Step(2);
            pilot.Picture(clip);
        }
        return $"{Moments.Length} moments";
    }

    static Animator Stand(string type, Vector3 place, Vector3 ahead)
    {
        Model model = Assets.Load<Model>(string.Format(Q4.PathData.CHARACTER_BASE_PATH, type) + type) ?? throw new PilotFault($"{type} has no model");
        Transform golfer = model.Make().Transform;
        golfer.Position = place;
        golfer.LookAt(place + ahead);
        golfer.Object.Add<ContactShadow>();
        return golfer.Object.Get<Animator>()!;
    }
}
