using System.Numerics;
using Engine;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Watches the camera of a round in every frame, and notes where it dives, jumps or loses a ball that has come down.</summary>
sealed class EyeWitness : Component
{
    /// <summary>In metres. A gliding camera moves nearly as far as in the frame before.</summary>
    const float Jerk = 1f;

    const float LongestBlind = 0.7f;

    Vector3 place;
    Vector3? step;
    Vector3 look;
    float blind;

    public List<string> Faults { get; } = [];

    /// <summary>The camera has its final place at the end of a frame, so it is read at the beginning of the next one.</summary>
    protected override void OnFrame()
    {
        if (Q4.CameraManager.Instance.MainCamera is not { } eye
            || CPlayerManager.CurPlayerInstance() is not { PlayerState: > PLAYERSTATE.PS_INIT and < PLAYERSTATE.PS_HOLEOUT } golfer)
        {
            look = Vector3.Zero;
            return;
        }
        (Vector3 before, Vector3 looked) = (place, look);
        (place, look) = (eye.Transform.Position, eye.Transform.Forward);
        if (place.Y < CTerrain.Instance.GetTerrainHeight(place) + 0.05f) Note(golfer, "in the ground");
        if (IsEnclosed(place)) Note(golfer, "in a tree");
        bool cuts = looked == Vector3.Zero || Dissolve.Share > 0f || CameraDirection.Instance is { IsPresetShown: true };
        (Vector3? stepped, step) = (step, cuts ? null : place - before);
        if (step is { } now && (Vector3.Distance(now, stepped ?? now) > Jerk || Turn.Angle(look, looked) > 15f))
            Note(golfer, $"jumps {Vector3.Distance(place, before):0.0} m and {Turn.Angle(look, looked):0} degrees");
        WatchBall(golfer, eye);
    }

    /// <summary>Rays only hit objects from outside. A place with hits from all sides is inside an object.</summary>
    static bool IsEnclosed(Vector3 point)
    {
        const float Around = 4f;
        foreach (Vector3 side in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ })
            if (!RayWorld.Current.Cast(point + side * Around, -side, Around, Layers.Mask("Object"), out _)) return false;
        return true;
    }

    void WatchBall(CPlayer golfer, Camera eye)
    {
        if (golfer.PlayerState != PLAYERSTATE.PS_SHOT || Q4.CameraManager.Instance.IsCeremony || golfer.Swing.SecondsSinceStrike < 0.7f
            || CameraDirection.Instance!.GetImpactCameraSet() == IMPACTCAMERASET.LOOKCHARACTER_A01
            || golfer.m_CBall is { IsVisible: false }) // between two whirls, the ball isn't visible
        {
            blind = 0f;
            return;
        }
        Vector3 ball = golfer.GetBallPos();
        Vector3 seen = eye.WorldToViewport(ball);
        bool inside = seen is { X: > 0f and < 1f, Y: > 0f and < 1f, Z: > 0f };
        float distance = Vector3.Distance(place, ball) - 0.3f;
        bool free = !RayWorld.Current.Cast(place, ball - place, distance, Layers.Mask("Object", "Default"), out _);
        blind = inside && free ? 0f : blind + Clock.Delta;
        if (blind > LongestBlind) Note(golfer, inside ? "the ball is hidden" : $"the ball is at {seen.X:0.0} {seen.Y:0.0}");
    }

    void Note(CPlayer golfer, string what)
    {
        CameraDirection? direction = CameraDirection.Instance;
        string staging = $"{direction?.GetImpactCameraSet()} {direction?.GetImpactCameraPhase()}";
        Faults.Add(
            $"hole {CEngine.Instance!.m_nRoundingIndex}, {golfer.PlayerState}, {staging}, {golfer.Swing.SecondsSinceStrike:0.00} s: "
            + $"{what}");
    }
}
