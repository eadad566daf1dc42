using System.Numerics;

namespace Engine;

/// <summary>Draws the plants of one kind: it sorts those in sight by distance into one batch for each level of detail.</summary>
sealed class PlantCover
{
    const int Levels = 4;
    const int InMirror = Levels - 1;
    const float MirrorReach = 130f;

    readonly PlantGroup group;
    readonly Material material;
    readonly Mesh?[] meshes = new Mesh?[Levels];
    readonly PlantBatch[,] batches = new PlantBatch[3, Levels];

    public PlantCover(PlantGroup group, Material material)
    {
        (this.group, this.material) = (group, material);
        for (int level = 0; level < Levels; level++)
        {
            meshes[level] = Assets.Load<Mesh>($"landscape/{group.Kind}-{level}");
            for (int pass = 0; pass < batches.GetLength(0); pass++) batches[pass, level] = new PlantBatch();
        }
    }

    public void Collect(View view, DrawQueue queue)
    {
        if (meshes[0] is not { } finest) return;
        int pass = (int)view.Pass;
        for (int level = 0; level < Levels; level++) batches[pass, level].Clear();
        Sphere bounds = finest.Bounds;
        foreach (ref readonly Plant plant in group.Plants.AsSpan())
        {
            var ball = new Sphere(plant.Foot + new Vector3(0f, bounds.Center.Y * plant.Size, 0f), bounds.Radius * plant.Size);
            if (!view.Sees(ball)) continue;
            float distance = Vector3.Distance(ball.Center, view.Eye);
            if (view.Pass != Pass.Mirror || distance < MirrorReach) batches[pass, LevelOf(view, distance)].Add(plant);
        }
        for (int level = 0; level < Levels; level++)
        {
            if (batches[pass, level].Count == 0 || meshes[level] is not { } mesh) continue;
            queue.Add(new DrawItem
            {
                Mesh = mesh,
                Part = mesh.PartFor(0),
                Material = material,
                Form = view.Pass == Pass.Shadow ? ShaderForm.Instanced | ShaderForm.Depth : ShaderForm.Instanced,
                ToWorld = Matrix4x4.Identity,
                Plants = batches[pass, level],
                Alpha = 1f,
                ReceivesShadow = true,
            }, level);
        }
    }

    int LevelOf(View view, float distance) => view.Pass switch
    {
        Pass.Mirror => InMirror,
        Pass.Shadow => 1,
        _ => distance < group.FineUntil ? 0 : distance < group.MediumUntil ? 1 : distance < 2f * group.MediumUntil ? 2 : 3,
    };
}
