namespace Plumefrolic;

/// <summary>One part of a golfer's or caddie's outfit.</summary>
/// <param name="Model">The model's number; the colours are numbers, too.</param>
/// <param name="Objects">Its meshes, and the joints that only this part has.</param>
sealed record Fashion(int Model, int Color, int HairColor, IReadOnlyList<SceneObject> Objects)
{
    /// <summary>Attaches all meshes of a model to the joints of a body.</summary>
    /// <param name="carrierOf">Finds the joint for a rigid mesh; without it, the mesh is attached to the body itself.</param>
    public static Fashion PutOn(Model model, SceneObject body, (int Model, int Color, int HairColor) numbers,
        Func<MeshRenderer, Transform?>? carrierOf = null)
    {
        var worn = new List<SceneObject>();
        SceneObject part = model.Make();
        if (model.Clips.Count > 0) return new Fashion(numbers.Model, numbers.Color, numbers.HairColor, [CarryWings(part, body, carrierOf)]);
        foreach (MeshRenderer renderer in part.GetAllInChildren<MeshRenderer>())
        {
            if (renderer is SkinnedRenderer skinned) skinned.Follow(body.Transform, worn);
            Transform? carrier = renderer is SkinnedRenderer ? null : carrierOf?.Invoke(renderer);
            renderer.Transform.SetParent(carrier ?? body.Transform, keepWorld: false);
            renderer.Object.Layer = body.Layer;
            worn.Add(renderer.Object);
        }
        part.Destroy();
        return new Fashion(numbers.Model, numbers.Color, numbers.HairColor, worn);
    }

    /// <summary>Wings have their own animation, so they keep their joints.</summary>
    static SceneObject CarryWings(SceneObject part, SceneObject body, Func<MeshRenderer, Transform?>? carrierOf)
    {
        SkinnedRenderer feathers = part.GetInChildren<SkinnedRenderer>()!;
        // its colours change towards the tips, which other meshes have elsewhere
        if (ResourceLoader.Load<Material>("Things/wings") is { } look) feathers.Materials = [look.Copy()];
        feathers.Object.Add<BlendTextureByHeight>();
        part.Transform.SetParent(carrierOf?.Invoke(feathers) ?? body.Transform, keepWorld: false);
        CPlayerManager.SetLayerRecursively(part.Transform, body.Layer);
        part.Add<CPlayerBackWing>();
        return part;
    }

    /// <summary>Each colour above 1 has its own texture.</summary>
    /// <param name="material">Part of the name of the materials to paint; if empty, all except skin and hair.</param>
    public void Paint(string material, int color, string texturePath)
    {
        if (color <= 1 || ResourceLoader.Load<Texture>(string.Format(texturePath, color)) is not { } texture) return;
        foreach (SceneObject part in Objects)
            foreach (Material own in part.Get<MeshRenderer>()?.GetOwnMaterials() ?? [])
                if (material.Length > 0 ? own.Name.Contains(material) : !own.Name.Contains("SKIN") && !own.Name.Contains("HAIR"))
                    own.Texture = texture;
    }

    public void TakeOff()
    {
        foreach (SceneObject worn in Objects) worn.Destroy();
    }
}
