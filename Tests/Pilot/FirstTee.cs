using System.Numerics;
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The first tee of Larkspur Bay, where models are viewed in the light and air of the game.</summary>
readonly record struct FirstTee(Vector3 Position, Vector3 Forward)
{
    /// <summary>Across the tee, to the right when looking down the fairway.</summary>
    public Vector3 Right => new(Forward.Z, 0f, -Forward.X);

    public static FirstTee Open(GamePilot pilot)
    {
        Scenes.Load("C01H01");
        pilot.Step(2);
        Vector3 tee = SceneObject.Find("T1")!.Transform.Position;
        Vector3 cup = SceneObject.Find("H1")!.Transform.Position;
        return new FirstTee(tee, Vector3.Normalize((cup - tee) with { Y = 0f }));
    }
}
