/*
 * Photographs the selected holes from the tee, from the postcard's viewpoint and from above as the
 * map does. Run picks the hole files whose scene name starts with the pilot's choice, then loads
 * the scenes one by one. In a scene it places a new camera, and the local TakeView moves it, lets
 * some frames pass and takes the picture. The tee and map views are given in the tee's own space,
 * the postcard in world coordinates whose height counts from the ground.
 */
using System.Numerics;
using Engine;
using Plumefrolic.Content;
using static Plumefrolic.CameraDirection;

namespace Plumefrolic.Pilot;

/// <summary>Shows every hole as a player first sees it, and from the place chosen for its postcard.</summary>
sealed class CourseViews : Scenario
{
    const int WarmUpFrames = 4;

    /// <summary>Metres from the tee to where a good drive would land. The map's camera looks at this place.</summary>
    const float DriveDistance = 220f;

    public override string Name => "course";

    public override string Summary => "pictures of all holes, or of those of C05: from the tee, as a postcard, and as the map shows them";

    public override string Run(GamePilot pilot)
    {
        var sources = new SourceFolder(ContentFolders.Sources());
        // The prefix match lets one text select a single hole or a whole course: C05 takes the
        // scenes whose names begin with it.
        string[] files = [.. sources.Files("courses", "hole-*.json")
            .Where(file => HolePacker.GetScene(file).StartsWith(pilot.HoleOrCourse, StringComparison.Ordinal))];
        if (files.Length == 0) throw new PilotException($"There is no course or hole '{pilot.HoleOrCourse}'.");
        foreach (string file in files)
        {
            HoleFile hole = HoleFile.Parse(File.ReadAllText(sources.FullPath(file)));
            string scene = HolePacker.GetScene(file);
            // The first scene goes through pilot.Start, and later ones are loaded into the game
            // that is then running.
            if (file == files[0]) pilot.Start(scene);
            else Scenes.Load(scene);
            pilot.Step();

            Camera camera = new SceneObject("View").Add<Camera>();
            Transform tee = SceneObject.Find("/Teeposition")!.Transform.Find("Original/T1")!;
            TakeView($"{scene}-tee", tee.ToWorldPoint(new Vector3(0.75f, 1.75f, -3.75f)), tee.ToWorldPoint(new Vector3(0.35f, 0.15f, 12f)),
                46f);
            TakeView($"{scene}-postcard", GetPointAboveGround(hole.Postcard.Eye), GetPointAboveGround(hole.Postcard.Look), 50f);
            // Scaled by 220, this lies 440 times the height ratio up and 220 minus 440 times the
            // distance ratio along the tee's z axis, while the target is at z = 220.
            var overMap = new Vector3(0f, 2f * TopviewNormalHeightRatio, 1f - 2f * TopviewNormalDistRatio);
            TakeView($"{scene}-map", tee.ToWorldPoint(overMap * DriveDistance), tee.ToWorldPoint(new Vector3(0f, 0f, DriveDistance)),
                CameraFOV);

            void TakeView(string name, Vector3 cameraPosition, Vector3 target, float fieldOfView)
            {
                camera.Transform.Position = cameraPosition;
                camera.Transform.LookAt(target);
                camera.FieldOfView = fieldOfView;
                pilot.Step(WarmUpFrames);
                pilot.TakePicture(name);
            }
        }
        return $"{files.Length} holes";
    }

    /// <summary>A place that is given by its x, its height above the ground, and its z.</summary>
    static Vector3 GetPointAboveGround(double[] coordinates)
    {
        // The ray starts at a height of 200 and reaches down to -200, and only the Default layer
        // counts as ground. Ground at 12 with a given height of 1.5 yields 13.5.
        var rayStart = new Vector3((float)coordinates[0], 200f, (float)coordinates[2]);
        RayWorld.Current.Cast(rayStart, -Vector3.UnitY, 400f, Layers.Mask("Default"), out RayHit hit);
        return hit.Point + Vector3.UnitY * (float)coordinates[1];
    }
}
