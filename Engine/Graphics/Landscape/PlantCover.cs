using System.Numerics;

namespace Engine;

/// <summary>Draws the plants of one kind: it sorts those in sight by distance into one batch for each level of detail.</summary>
sealed class PlantCover
{
    const float MaxMirrorDistance = 130f;

    readonly PlantGroup group;
    readonly Material material;

    /// <summary>For plants outside the shadow map.</summary>
    readonly Material farMaterial;

    readonly PlantMeshes meshes;

    /// <summary>Two for each pass and level: one for plants inside the shadow map, one for the others.</summary>
    readonly PlantBatch[,] batches = new PlantBatch[3, 2 * PlantMeshes.Levels];

    readonly PlantBatch faintPlants = new();

    /// <summary>The plant's greatest radius below each of these evenly spaced heights, from its foot to its top.</summary>
    readonly float[] maxRadii = new float[24];

    readonly float modelHeight;

    public PlantCover(PlantGroup group, Material material, Material farMaterial)
    {
        (this.group, this.material, this.farMaterial) = (group, material, farMaterial);
        meshes = new PlantMeshes(group);
        for (int pass = 0; pass < batches.GetLength(0); pass++)
            for (int i = 0; i < batches.GetLength(1); i++) batches[pass, i] = new PlantBatch();
        if (meshes.Finest is not { } finest) return;
        foreach (Vertex vertex in finest.Vertices) modelHeight = MathF.Max(modelHeight, vertex.Position.Y);
        foreach (Vertex vertex in finest.Vertices)
        {
            ref float maxRadius = ref maxRadii[GetStep(vertex.Position.Y)];
            maxRadius = MathF.Max(maxRadius, MathF.Sqrt(vertex.Position.X * vertex.Position.X + vertex.Position.Z * vertex.Position.Z));
        }
        for (int i = 1; i < maxRadii.Length; i++) maxRadii[i] = MathF.Max(maxRadii[i], maxRadii[i - 1]);
    }

    int GetStep(float height) => Math.Clamp((int)(height / modelHeight * maxRadii.Length), 0, maxRadii.Length - 1);

    /// <summary>A high crown hides nothing that stands on the ground.</summary>
    bool Hides(in Plant plant, SightLine sight, out bool isBeyond)
    {
        isBeyond = false;
        return sight.Top > plant.Foot.Y
            && sight.IsHiddenBy(plant.Foot, plant.Foot.Y + modelHeight * plant.Size, GetRadiusAt(plant, sight.Top), out isBeyond);
    }

    /// <summary>The plant's greatest radius below a height.</summary>
    float GetRadiusAt(in Plant plant, float height) => maxRadii[GetStep((height - plant.Foot.Y) / plant.Size)] * plant.Size;

    bool Reaches(in Plant plant, Vector3 point) =>
        Vector2.Distance(new Vector2(plant.Foot.X, plant.Foot.Z), new Vector2(point.X, point.Z)) < GetRadiusAt(plant, point.Y);

    /// <param name="sight">Plants that hide the subject aren't drawn. Those behind it, in the ball's way, remain faintly visible.</param>
    /// <param name="obstacle">The point where the ball will hit a plant, which also remains faintly visible.</param>
    public void Collect(View view, DrawQueue queue, SightLine? sight, Vector3? obstacle)
    {
        if (meshes.Finest is not { } finest) return;
        int pass = (int)view.Pass;
        for (int i = 0; i < batches.GetLength(1); i++) batches[pass, i].Clear();
        if (sight is not null) faintPlants.Clear();
        FillBatches(view, finest.Bounds, sight, obstacle);
        for (int i = 0; i < batches.GetLength(1); i++)
            if (meshes.GetMesh(view.Pass, i / 2) is { } mesh)
                Add(mesh, batches[pass, i], view, queue, i / 2, i % 2 == 0 ? material : farMaterial);
        if (sight is not null) Add(finest, faintPlants, view, queue, 0, material, Landscape.ObstructingAlpha);
    }

    void FillBatches(View view, Sphere bounds, SightLine? sight, Vector3? obstacle)
    {
        foreach (ref readonly Plant plant in group.Plants.AsSpan())
        {
            var sphere = new Sphere(plant.Foot + new Vector3(0f, bounds.Center.Y * plant.Size, 0f), bounds.Radius * plant.Size);
            if (!view.Sees(sphere)) continue;
            if (sight is { } sightLine && Hides(plant, sightLine, out bool isBeyond))
            {
                if (isBeyond || obstacle is { } hitPoint && Reaches(plant, hitPoint)) faintPlants.Add(plant);
                continue;
            }
            float distance = Vector3.Distance(sphere.Center, view.Eye);
            if (view.Pass == Pass.Mirror && distance >= MaxMirrorDistance) continue;
            bool isShaded = view.Pass != Pass.Picture || view.HasShadowsAt(sphere);
            batches[(int)view.Pass, 2 * meshes.GetLevel(view.Pass, distance, plant.Size) + (isShaded ? 0 : 1)].Add(plant);
        }
    }

    void Add(Mesh mesh, PlantBatch batch, View view, DrawQueue queue, int level, Material plantMaterial, float alpha = 1f)
    {
        if (batch.Count == 0) return;
        queue.Add(new DrawItem
        {
            Mesh = mesh,
            Part = mesh.GetPart(0),
            Material = plantMaterial,
            Variant = view.Pass == Pass.Shadow ? ShaderVariant.Instanced | ShaderVariant.Depth : ShaderVariant.Instanced,
            ToWorld = Matrix4x4.Identity,
            Plants = batch,
            Alpha = alpha,
            ReceivesShadow = true,
            IsScenery = true,
        }, level);
    }
}
