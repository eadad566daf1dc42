namespace Plumefrolic.Content;

/// <summary>Writes models where the game looks for them.</summary>
static class ModelOutput
{
    const string TemplateSuffix = "_pre";

    /// <param name="path">The template's name without its extension.</param>
    /// <param name="source">The model with the meshes' bones, and the texture that they may need.</param>
    public static void Write(PackContext context, string path, Model source, IReadOnlyList<ModelMesh> meshes, ModelClip[] clips)
    {
        byte[] picture = meshes.Any(part => part.ColorSource != MeshColorSource.Vertices) ? source.Picture : [];
        var model = new Model(Path.GetFileName(path), source.Bones, [.. meshes], clips, picture);
        context.Write(path + TemplateSuffix + ".model", ModelFile.Write(model));
    }
}
