using System.Numerics;
using Engine;
using Plumefrolic.Content;
using static Plumefrolic.CameraDirection;

namespace Plumefrolic.Pilot;

/// <summary>Shows every hole as a player first sees it, and from the place chosen for its postcard.</summary>
sealed class CourseViews : Scenario
{
    const int WarmUp = 4;

    /// <summary>Metres from the tee to where a good drive would land. The map's camera looks at this place.</summary>
    const float Drive = 220f;

    public override string Name => "course";

    public override string Summary => "pictures of all holes, or of those of C05: from the tee, as a postcard, and as the map shows them";

    public override string Fly(GamePilot pilot)
    {
        var sources = new SourceFolder(ContentFolders.Sources());
        string[] files = [.. sources.Files("courses", "hole-*.json")
            .Where(file => HolePacker.SceneOf(file).StartsWith(pilot.Hole, StringComparison.Ordinal))];
        if (files.Length == 0) throw new PilotFault($"There is no course or hole '{pilot.Hole}'.");
        foreach (string file in files)
        {
            HoleFile hole = HoleFile.Parse(File.ReadAllText(sources.FullPath(file)));
            string scene = HolePacker.SceneOf(file);
            if (file == files[0]) pilot.Start(scene);
            else Scenes.Load(scene);
            pilot.Step();

            Camera camera = new SceneObject("View").Add<Camera>();
            Transform tee = SceneObject.Find("/Teeposition")!.Transform.Find("Original/T1")!;
            Take($"{scene}-tee", tee.Point(new Vector3(0.75f, 1.75f, -3.75f)), tee.Point(new Vector3(0.35f, 0.15f, 12f)), 46f);
            Take($"{scene}-postcard", Above(hole.Postcard.Eye), Above(hole.Postcard.Look), 50f);
            var overMap = new Vector3(0f, 2f * TopviewNormalHeightRatio, 1f - 2f * TopviewNormalDistRatio);
            Take($"{scene}-map", tee.Point(overMap * Drive), tee.Point(new Vector3(0f, 0f, Drive)), CameraFOV);

            void Take(string name, Vector3 eye, Vector3 target, float fieldOfView)
            {
                camera.Transform.Position = eye;
                camera.Transform.LookAt(target);
                camera.FieldOfView = fieldOfView;
                pilot.Step(WarmUp);
                pilot.Picture(name);
            }
        }
        return $"{files.Length} holes";
    }

    /// <summary>A place that is given by its x, its height above the ground, and its z.</summary>
    static Vector3 Above(double[] place)
    {
        var high = new Vector3((float)place[0], 200f, (float)place[2]);
        RayWorld.Current.Cast(high, -Vector3.UnitY, 400f, Layers.Mask("Default"), out RayHit hit);
        return hit.Point + Vector3.UnitY * (float)place[1];
    }
}
