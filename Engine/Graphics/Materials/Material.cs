using System.Numerics;

namespace Engine;

/// <summary>
/// The appearance of a surface: a shader with its values and switches. Values have the names used in the shader; unknown ones are kept and
/// have no effect. Objects may share a material: use a <see cref="Copy"/> to change only one of them.
/// </summary>
public sealed class Material
{
    public const string MainTexture = "_MainTex";
    public const string MainColor = "_Color";
    public const string TintColor = "_TintColor";

    /// <summary>Scale and offset of the main texture.</summary>
    public const string TextureArea = "_MainTex_Area";

    /// <summary>Surfaces with this order or higher are drawn from far to near, which transparency requires.</summary>
    public const int FirstTransparentOrder = 2500;

    readonly List<(int Uniform, Vector4 Value)> vectors = [];
    readonly List<(int Uniform, float Value)> numbers = [];
    readonly List<(int Uniform, Texture? Value)> textures = [];
    readonly SortedSet<string> keywords = new(StringComparer.Ordinal);
    readonly ShaderProgram?[] programs = new ShaderProgram?[16];
    int generation;
    string shader;
    int? order;

    public Material(string shader, Texture? texture = null)
    {
        this.shader = shader;
        Texture = texture;
        Color = Color.White;
        SetColor(TintColor, Color.White);
        SetVector(TextureArea, new Vector4(1f, 1f, 0f, 0f));
    }

    public string Name { get; set; } = "";

    /// <summary>The name of a pair of files in the shader folder.</summary>
    public string Shader
    {
        get => shader;
        set
        {
            if (shader == value) return;
            shader = value;
            Array.Clear(programs);
        }
    }

    public Texture? Texture { get => GetTexture(MainTexture); set => SetTexture(MainTexture, value); }

    public Vector2 TextureOffset
    {
        get
        {
            Vector4 area = GetVector(TextureArea);
            return new Vector2(area.Z, area.W);
        }
        set => SetVector(TextureArea, GetVector(TextureArea) with { Z = value.X, W = value.Y });
    }

    public Color Color { get => GetColor(MainColor); set => SetColor(MainColor, value); }

    public Blend Blend { get; set; }

    /// <summary>Draws the back of triangles too.</summary>
    public bool TwoSided { get; set; }

    /// <summary>Whether the surface hides what is drawn behind it later. By default, only opaque surfaces do.</summary>
    public bool? WritesDepth { get; set; }

    /// <summary>Whether the surface is visible through everything in front of it.</summary>
    public bool ShowsThrough { get; set; }

    /// <summary>How wide a dark line is drawn around the shape, in pixels of a picture 640 high; 0 for none.</summary>
    public float Outline { get; set; }

    /// <summary>Lower numbers are drawn first. The defaults are 2000 for opaque and 3000 for transparent surfaces.</summary>
    public int Order { get => order ?? (Blend == Blend.Opaque ? 2000 : 3000); set => order = value; }

    internal List<(int Uniform, Vector4 Value)> Vectors => vectors;

    internal List<(int Uniform, float Value)> Numbers => numbers;

    internal List<(int Uniform, Texture? Value)> Textures => textures;

    public float GetFloat(string name) => Get(numbers, name);

    public void SetFloat(string name, float value) => Set(numbers, name, value);

    public Vector4 GetVector(string name) => Get(vectors, name);

    public void SetVector(string name, Vector4 value) => Set(vectors, name, value);

    public Color GetColor(string name) => Color.FromVector(GetVector(name));

    public void SetColor(string name, Color value) => SetVector(name, value.ToVector());

    public Texture? GetTexture(string name) => Get(textures, name);

    public void SetTexture(string name, Texture? value) => Set(textures, name, value);

    public bool Has(string keyword) => keywords.Contains(keyword);

    /// <summary>Switches a part of the shader on or off.</summary>
    public void SetKeyword(string keyword, bool isOn)
    {
        if (isOn ? keywords.Add(keyword) : keywords.Remove(keyword)) Array.Clear(programs);
    }

    internal ShaderProgram GetProgram(ShaderVariant variant)
    {
        if (generation != Gpu.Generation)
        {
            generation = Gpu.Generation;
            Array.Clear(programs);
        }
        return programs[(int)variant] ??= Shaders.Get(shader, keywords, variant);
    }

    public Material Copy()
    {
        var copy = new Material(shader)
        {
            Name = Name,
            Blend = Blend,
            TwoSided = TwoSided,
            Outline = Outline,
            WritesDepth = WritesDepth,
            ShowsThrough = ShowsThrough,
            order = order,
        };
        copy.keywords.UnionWith(keywords);
        Replace(copy.vectors, vectors);
        Replace(copy.numbers, numbers);
        Replace(copy.textures, textures);
        return copy;
    }

    static void Replace<T>(List<T> target, List<T> source)
    {
        target.Clear();
        target.AddRange(source);
    }

    static T? Get<T>(List<(int Uniform, T Value)> list, string name)
    {
        int id = ShaderUniform.GetId(name);
        foreach ((int uniform, T value) in list)
            if (uniform == id) return value;
        return default;
    }

    static void Set<T>(List<(int Uniform, T Value)> list, string name, T value)
    {
        int id = ShaderUniform.GetId(name);
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].Uniform != id) continue;
            list[i] = (id, value);
            return;
        }
        list.Add((id, value));
    }
}
