using System.Numerics;
using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>The four views that are used to judge the look of the world.</summary>
sealed class HoleViews : Scenario
{
    const int WarmUpFrames = 15;
    const int MeasuredFrames = 45;

    /// <summary>Where the ball lies in front of a golfer with a driver.</summary>
    static readonly Vector3 BallAtAddress = new(-0.15f, 0f, 0.71f);

    public override string Name => "hole";

    public override string Summary => "pictures of the first hole, or of C05H03: tee, approach, green, portrait";

    public override string Run(GamePilot pilot)
    {
        string hole = pilot.HoleOrCourse == "" ? "C01H01" : pilot.HoleOrCourse;
        pilot.Start(hole);
        Camera camera = new SceneObject("View").Add<Camera>();
        Transform tee = GetMarker("Teeposition", "T1");
        Transform cup = GetMarker("Holeposition", "H1");
        var flag = ResourceLoader.LoadPrefab($"{PathData.TERRAIN_PREFAB_PATH}pole_{hole[..3]}")!.Create().Get<HoleFlag>()!;
        flag.Transform.Position = cup.Position;
        flag.SetWind(Vector3.UnitX, 3f);
        AddModel("Things/cup", "Things/plain", cup.Position);
        foreach (float sideOffset in (ReadOnlySpan<float>)[-2.15f, 2.15f])
            AddModel("Things/marker", "Things/plain", tee.ToWorldPoint(new Vector3(sideOffset, 0f, 1.1f)));
        Transform golfer = AddGolfer();
        Transform ball = AddModel("Things/ball", "Things/ball", tee.Position + Vector3.UnitY * 0.075f);
        ContactShadow shadow = ball.Object.Add<ContactShadow>();
        (shadow.Radius, shadow.Strength) = (0.055f, 0.55f);

        var times = new List<string>();
        camera.Transform.Position = tee.ToWorldPoint(new Vector3(0f, 2f, -4f));
        camera.Transform.Rotation = tee.Rotation;
        pilot.Step();
        times.Add($"first picture after {pilot.RealSeconds:0.0} s");
        PlaceGolferAndBall(tee.Position, tee.Forward);
        TakeView("tee", tee.ToWorldPoint(new Vector3(0.75f, 1.75f, -3.75f)), tee.ToWorldPoint(new Vector3(0.35f, 0.15f, 12f)), 46f);
        Vector3 towardsTee = tee.Position - cup.Position;
        towardsTee = Vector3.Normalize(towardsTee with { Y = 0f });
        PlaceGolferAndBall(GetGroundPoint(cup.Position + towardsTee * 45f), -towardsTee);
        TakeView("approach", cup.Position + towardsTee * 83f + Vector3.UnitY * 7f, cup.Position - Vector3.UnitY * 1.5f, 44f);
        Vector3 right = Vector3.Cross(Vector3.UnitY, -towardsTee);
        ball.Position = GetGroundPoint(cup.Position + towardsTee * 3.2f) + Vector3.UnitY * 0.043f;
        golfer.Object.Active = false;
        TakeView("green", ball.Position + towardsTee * 1.4f + right * 0.45f + Vector3.UnitY * 0.62f,
            ball.Position - towardsTee * 2.6f + right * 0.34f + Vector3.UnitY * 0.6f, 56f);
        golfer.Object.Active = true;
        PlaceGolferAndBall(tee.Position, tee.Forward);
        TakeView("portrait", golfer.ToWorldPoint(new Vector3(0.86f, 1.02f, 2.15f)), golfer.ToWorldPoint(new Vector3(-0.05f, 0.93f, 0.14f)),
            36f);
        ShowRoundScreen();
        TakeView("round", tee.ToWorldPoint(new Vector3(0.75f, 1.75f, -3.75f)), tee.ToWorldPoint(new Vector3(0.35f, 0.15f, 12f)), 46f);
        return string.Join(", ", times);

        void PlaceGolferAndBall(Vector3 point, Vector3 aim)
        {
            ball.Position = point + Vector3.UnitY * 0.075f;
            golfer.Rotation = Turn.Look(Vector3.Cross(Vector3.UnitY, aim));
            golfer.Position = point - golfer.ToWorldDirection(BallAtAddress);
        }

        void TakeView(string name, Vector3 cameraPosition, Vector3 target, float fieldOfView)
        {
            camera.Transform.Position = cameraPosition;
            camera.Transform.LookAt(target);
            camera.FieldOfView = fieldOfView;
            pilot.DrawFrames(WarmUpFrames);
            double start = pilot.RealSeconds;
            pilot.DrawFrames(MeasuredFrames);
            times.Add($"{name} {(pilot.RealSeconds - start) * 1000 / MeasuredFrames:0} ms");
            pilot.TakePicture(name);
        }
    }

    static Vector3 GetGroundPoint(Vector3 point) =>
        RayWorld.Current.Cast(point + Vector3.UnitY * 5f, -Vector3.UnitY, 20f, 1, out RayHit hit) ? hit.Point : point;

    /// <summary>Adds the HUD on top of the world, for the full load of a round.</summary>
    static void ShowRoundScreen()
    {
        CTextData.Instance.Parse();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")!.Create();
        UIRect menu = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "Round")!.Create(menu);
    }

    static Transform GetMarker(string root, string name) =>
        SceneObject.Find("/" + root)?.Transform.Find("Original/" + name) ?? throw new PilotException($"The hole lacks its marker {name}.");

    static Transform AddGolfer()
    {
        CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, eCHAR_TYPE.D01, [0, 0, 0, 0], Vector3.Zero, Vector3.Zero, null, 0);
        golfer.LoadClub(1, 1);
        golfer.Object.Add<ContactShadow>();
        golfer.PlayAnimation(PLAYERANIMATION.PA_DRIVER_STAND_IDLE, crossfade: false, normalizedtime: 0.2f);
        return golfer.Transform;
    }

    static Transform AddModel(string mesh, string material, Vector3 point)
    {
        var newObject = new SceneObject(mesh);
        newObject.Transform.Position = point;
        MeshRenderer renderer = newObject.Add<MeshRenderer>();
        renderer.Mesh = Assets.Load<Mesh>(mesh);
        renderer.Materials = Assets.Load<Material>(material) is { } loadedMaterial ? [loadedMaterial] : [];
        return newObject.Transform;
    }
}
