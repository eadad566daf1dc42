/*
 * Tests small effect components one at a time, without a round of golf. Each test builds its own
 * objects, steps the Loop by tenths of a second and compares the result with a value worked out by
 * hand. CreateComponent serves the components that need their settings before they start. The
 * point cache test needs no scene, as it writes a file in memory and reads it back.
 */
using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class EffectPartTests : WorldTest
{
    /// <summary>
    /// The holder stays inactive until setUp has run, so that the component already finds its
    /// settings when it becomes active.
    /// </summary>
    static T CreateComponent<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var holder = new SceneObject(typeof(T).Name) { Active = false };
        T component = holder.Add<T>();
        setUp?.Invoke(component);
        holder.Active = true;
        return component;
    }

    /// <summary>
    /// The limits are 10 and 30 m, and a distance of exactly 10 already belongs to the next simpler
    /// model.
    /// </summary>
    [Theory]
    [InlineData(5f, 0)]
    [InlineData(10f, 1)]
    [InlineData(40f, 2)]
    public void Distant_models_are_simpler(float distance, int level)
    {
        Q4.CameraManager.CreateMainCamera();
        SceneObject[] models = [new("near"), new("middle"), new("far")];
        CreateComponent<SimpleLod>(lod => (lod.Distances, lod.Models) = ([10f, 30f], models)).Transform.Position = Vector3.UnitZ * distance;
        Loop.Step(0.1f);
        for (int i = 0; i < models.Length; i++) Assert.Equal(i == level, models[i].Active);
    }

    [Fact]
    public void Surfaces_know_their_part_of_a_sheet_and_their_extent()
    {
        var sheet = new Material("Plain");
        sheet.SetVector(Material.TextureArea, new Vector4(0.25f, 1f, 0.5f, 0f));
        var card = new SceneObject();
        card.Add<MeshRenderer>().Materials = [sheet];
        card.Add<SpriteAtlasUVSetter>();
        Loop.Step(0.1f);
        // The area holds width, height, left and bottom, while the property holds the edges: left
        // 0.5, bottom 0, right 0.5 + 0.25 and top 0 + 1.
        Assert.Equal(new Vector4(0.5f, 0f, 0.75f, 1f), sheet.GetVector(SpriteAtlasUVSetter.RectangleProperty));

        var feathers = new Material("Toon");
        var wings = new SceneObject();
        SkinnedRenderer renderer = wings.Add<SkinnedRenderer>();
        (renderer.Mesh, renderer.Materials) =
            (new MeshBuilder().Box(Vector3.Zero, new Vector3(3f, 1f, 1f), Rgba.White).Build(), [feathers]);
        wings.Add<BlendTextureByHeight>();
        // The box is 3 wide around its middle, so it reaches 1.5 to each side.
        Assert.Equal(1.5f, feathers.GetFloat(BlendTextureByHeight.Height), 0.01f);
    }

    [Fact]
    public void Curves_move_from_the_objects_start_place()
    {
        var rising = new Curve(new Curve.Key(0f, 0f), new Curve.Key(1f, 1f, Ease.Linear));
        FX_CurveAniCtrl animation = CreateComponent<FX_CurveAniCtrl>(control =>
        {
            control.Transform.LocalPosition = Vector3.UnitX;
            (control.curveY, control.m_CurvePower, control.loopType) = (rising, new Vector3(2f), FX_CurveAniCtrl.CurveEnd.PingPong);
        });
        // After 1.5 seconds, the one-second curve is halfway back at 0.5. Times the power of 2,
        // that raises Y by 1, while X keeps its start value.
        for (int i = 0; i < 15; i++) Loop.Step(0.1f);
        AssertNear(new Vector3(1f, 1f, 0f), animation.Transform.LocalPosition, 0.01f);
    }

    /// <summary>A file that is shorter than its header says is refused.</summary>
    [Fact]
    public void Vertices_follow_a_point_cache()
    {
        using var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        writer.Write("POINTCACHE2\0"u8);
        // The 3 is the number of points and the last 2 the number of samples.
        foreach (int number in (int[])[1, 3, 0, 0, 2]) writer.Write(number);
        // Two samples of three points with three coordinates make 18 numbers, so the second sample
        // begins with 9.
        for (int i = 0; i < 18; i++) writer.Write((float)i);
        PointCacheFile file = PointCacheFile.Read(bytes.ToArray())!;
        Assert.Equal((3, 2), (file.numPoints, file.numSamples));
        Assert.Equal(new Vector3(9f, 10f, 11f), file.Sample(1)[0]);
        // The whole file has 12 + 20 + 72 = 104 bytes, so 80 end in the middle of the second
        // sample.
        Assert.Null(PointCacheFile.Read(bytes.ToArray().AsSpan(0, 80)));
    }

    [Fact]
    public void A_trail_grows_behind_its_object_and_disappears()
    {
        EFF_TrailRenderer trail =
            CreateComponent<EFF_TrailRenderer>(static trail =>
                (trail.VertexLifeTime, trail.TrailLifeTime, trail.TurbulenceStrength) = (0.5f, 0.3f, 0f));
        List<Vector3> line = trail.Object.Get<LineRenderer>()!.Points;
        Loop.Step(0.1f);
        Assert.Single(line);
        trail.Transform.Position = Vector3.UnitX * 0.035f;
        Loop.Step(0.1f);
        Assert.Equal(3, line.Count);
        // The way between two frames is filled with points, the first of them after a third of it.
        AssertNear(Vector3.UnitX * 0.035f / 3f, line[1], 0.002f);
        // One second is twice the lifetime of a vertex, so at most a single point may be left.
        for (int i = 0; i < 10; i++) Loop.Step(0.1f);
        Assert.InRange(line.Count, 0, 1);
    }

    [Fact]
    public void A_trail_fades_between_two_moments()
    {
        var holder = new SceneObject("trail") { Active = false };
        TrailRenderer trail = holder.Add<TrailRenderer>();
        trail.StartWidth = 1f;
        TrailFade fade = holder.Add<TrailFade>();
        (fade.StartTime, fade.EndTime) = (0.2f, 0.6f);
        holder.Active = true;
        for (int i = 0; i < 4; i++) Loop.Step(0.1f);
        // At 0.4 seconds, the fade from 0.2 to 0.6 is half done.
        Assert.InRange(trail.StartWidth, 0.49f, 0.51f);
        for (int i = 0; i < 4; i++) Loop.Step(0.1f);
        Assert.Equal(0f, trail.StartWidth);
        holder.Active = false;
        // Hiding the object restores the width, so that it can be shown again at full strength.
        Assert.Equal(1f, trail.StartWidth);
    }
}
