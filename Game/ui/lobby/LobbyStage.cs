using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// What stands behind the lobby's buttons: the leader of the player's golfers, on the first tee of the home course in the morning.
/// </summary>
sealed class LobbyStage : Component
{
    const string Place = "C01H01";

    /// <summary>Seen from the tee, looking down the fairway.</summary>
    static readonly Vector3 Stand = new(0.55f, 0f, 3.1f);

    static readonly Vector3 Eye = new(0f, 1.28f, -0.6f);

    static readonly Vector3 Sight = new(0.15f, 0.93f, 3.1f);

    CPlayerOutGame? golfer;

    public void Build(eCHAR_TYPE leader)
    {
        HoleScenes.Find(Place)?.Invoke();
        Transform tee = SceneObject.Find("/Teeposition")?.Transform.Find("Original/T1") ?? Transform;
        golfer = new SceneObject("Leader").Add<CPlayerOutGame>();
        golfer.Transform.Position = tee.Point(Stand);
        golfer.LoadModel(leader);
        golfer.Transform.Rotation = Turn.Look((tee.Point(Eye) - golfer.Transform.Position) with { Y = 0f });
        golfer.Appear();

        Camera camera = Object.Add<Camera>();
        camera.FieldOfView = 40f;
        camera.Transform.Position = tee.Point(Eye);
        camera.Transform.LookAt(tee.Point(Sight));
    }

    public void Greet() => golfer?.Greet();
}
