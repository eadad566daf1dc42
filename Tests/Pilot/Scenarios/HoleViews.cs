using System.Numerics;
using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The four views by which the look of the world is judged, on the first hole.</summary>
sealed class HoleViews : Scenario
{
    const int WarmUp = 15;
    const int Measured = 45;

    public override string Name => "hole";

    public override string Summary => "pictures of the first hole: tee, approach, green, portrait";

    public override string Fly(GamePilot pilot)
    {
        pilot.Start("C01H01");
        Camera camera = new SceneObject("View").Add<Camera>();
        Transform tee = Marker("Teeposition", "T1");
        Transform cup = Marker("Holeposition", "H1");
        Add("Things/pole", "Things/plain", cup.Position);
        Add("Things/flag", "Things/flag", cup.Position);
        Add("Things/cup", "Things/plain", cup.Position);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Add("Things/marker", "Things/plain", tee.Point(new Vector3(side * 2.15f, 0f, 1.1f)));
        Transform ball = Add("Things/ball", "Things/ball", tee.Position + Vector3.UnitY * 0.075f);
        ContactShadow below = ball.Object.Add<ContactShadow>();
        (below.Radius, below.Strength) = (0.055f, 0.55f);

        var times = new List<string>();
        Take("tee", tee.Point(new Vector3(0.75f, 1.75f, -3.75f)), tee.Point(new Vector3(0.35f, 0.15f, 12f)), 46f);
        Vector3 back = tee.Position - cup.Position;
        back = Vector3.Normalize(back with { Y = 0f });
        Take("approach", cup.Position + back * 83f + Vector3.UnitY * 7f, cup.Position - Vector3.UnitY * 1.5f, 44f);
        Vector3 aside = Vector3.Cross(Vector3.UnitY, -back);
        ball.Position = OnGround(cup.Position + back * 3.2f) + Vector3.UnitY * 0.043f;
        Take("green", ball.Position + back * 1.4f + aside * 0.45f + Vector3.UnitY * 0.62f, ball.Position - back * 2.6f + aside * 0.34f + Vector3.UnitY * 0.6f, 56f);
        Take("portrait", tee.Point(new Vector3(0.9f, 1f, 2.15f)), tee.Point(new Vector3(0f, 0.93f, 0f)), 36f);
        return string.Join(", ", times);

        void Take(string name, Vector3 eye, Vector3 target, float fieldOfView)
        {
            camera.Transform.Position = eye;
            camera.Transform.LookAt(target);
            camera.FieldOfView = fieldOfView;
            pilot.Step(WarmUp);
            double start = pilot.RealSeconds;
            pilot.Step(Measured);
            times.Add($"{name} {(pilot.RealSeconds - start) * 1000 / Measured:0} ms");
            pilot.Picture(name);
        }
    }

    static Vector3 OnGround(Vector3 place) => RayWorld.Current.Cast(place + Vector3.UnitY * 5f, -Vector3.UnitY, 20f, 1, out RayHit hit) ? hit.Point : place;

    static Transform Marker(string root, string name) =>
        SceneObject.Find("/" + root)?.Transform.Find("Original/" + name) ?? throw new PilotFault($"The hole lacks its marker {name}.");

    static Transform Add(string mesh, string material, Vector3 place)
    {
        var made = new SceneObject(mesh);
        made.Transform.Position = place;
        MeshRenderer renderer = made.Add<MeshRenderer>();
        renderer.Mesh = Assets.Load<Mesh>(mesh);
        renderer.Materials = Assets.Load<Material>(material) is { } found ? [found] : [];
        return made.Transform;
    }
}
