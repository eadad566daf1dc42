namespace Engine;

/// <summary>The variants of a shader, by the kind of object and the purpose. The names are defined in upper case in the source.</summary>
[Flags]
enum ShaderVariant
{
    None = 0,
    Skinned = 1,
    Instanced = 2,
    Depth = 4,
    Outline = 8,
}
