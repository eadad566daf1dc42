namespace Plumefrolic;

/// <summary>One part of a golfer's or caddie's outfit.</summary>
/// <param name="Model">The model's number; the colours are numbers, too.</param>
/// <param name="Objects">Its meshes, and the joints that only this part has.</param>
sealed record FashionPart(int Model, int Color, int HairColor, IReadOnlyList<SceneObject> Objects)
{
    /// <summary>Attaches all meshes of a model to the joints of a body.</summary>
    /// <param name="findJoint">Finds the joint for a rigid mesh; without it, the mesh is attached to the body itself.</param>
    public static FashionPart PutOn(Model model, SceneObject body, (int Model, int Color, int HairColor) numbers,
        Func<MeshRenderer, Transform?>? findJoint = null)
    {
        var objects = new List<SceneObject>();
        SceneObject template = model.Create();
        if (model.Clips.Count > 0)
            return new FashionPart(numbers.Model, numbers.Color, numbers.HairColor, [AttachWings(template, body, findJoint)]);
        foreach (MeshRenderer renderer in template.GetAllInChildren<MeshRenderer>())
        {
            if (renderer is SkinnedRenderer skinned) skinned.AttachTo(body.Transform, objects);
            Transform? joint = renderer is SkinnedRenderer ? null : findJoint?.Invoke(renderer);
            renderer.Transform.SetParent(joint ?? body.Transform, keepWorld: false);
            renderer.Object.Layer = body.Layer;
            objects.Add(renderer.Object);
        }
        template.Destroy();
        return new FashionPart(numbers.Model, numbers.Color, numbers.HairColor, objects);
    }

    /// <summary>Wings have their own animation, so they keep their joints.</summary>
    static SceneObject AttachWings(SceneObject wings, SceneObject body, Func<MeshRenderer, Transform?>? findJoint)
    {
        SkinnedRenderer feathers = wings.GetInChildren<SkinnedRenderer>()!;
        // its colours change towards the tips, which other meshes have elsewhere
        if (ResourceLoader.Load<Material>("Things/wings") is { } material) feathers.Materials = [material.Copy()];
        feathers.Object.Add<BlendTextureByHeight>();
        wings.Transform.SetParent(findJoint?.Invoke(feathers) ?? body.Transform, keepWorld: false);
        CPlayerManager.SetLayerRecursively(wings.Transform, body.Layer);
        wings.Add<CPlayerBackWing>();
        return wings;
    }

    /// <summary>Each colour above 1 has its own texture.</summary>
    /// <param name="material">Part of the name of the materials to paint; if empty, all except skin and hair.</param>
    public void Paint(string material, int color, string texturePath)
    {
        if (color <= 1 || ResourceLoader.Load<Texture>(string.Format(texturePath, color)) is not { } texture) return;
        foreach (SceneObject part in Objects)
            foreach (Material ownMaterial in part.Get<MeshRenderer>()?.GetOwnMaterials() ?? [])
                if (IsPainted(ownMaterial.Name)) ownMaterial.Texture = texture;

        bool IsPainted(string name) =>
            material.Length > 0 ? name.Contains(material) : !name.Contains("SKIN") && !name.Contains("HAIR");
    }

    public void TakeOff()
    {
        foreach (SceneObject part in Objects) part.Destroy();
    }
}
