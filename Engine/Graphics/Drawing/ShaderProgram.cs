using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A compiled shader. It looks up the locations of its values only once, and assigns a slot to each texture.</summary>
sealed unsafe class ShaderProgram(uint id)
{
    public const uint Position = 0;
    public const uint Normal = 1;
    public const uint Uv = 2;
    public const uint Color = 3;
    public const uint Bones = 4;
    public const uint Weights = 5;
    public const uint Instance = 6;

    const int Unknown = -2;
    const int Absent = -1;

    int[] locations = [];
    int[] slots = [];
    int usedSlots;

    /// <summary>Which view's values the program holds now.</summary>
    public int ViewStamp { get; set; }

    public void Use() => Rlgl.EnableShader(id);

    int Place(int uniform)
    {
        if (uniform >= locations.Length)
        {
            int oldLength = locations.Length;
            Array.Resize(ref locations, uniform + 16);
            Array.Resize(ref slots, uniform + 16);
            Array.Fill(locations, Unknown, oldLength, locations.Length - oldLength);
        }
        if (locations[uniform] == Unknown) locations[uniform] = Find(ShaderUniform.GetName(uniform));
        return locations[uniform];
    }

    int Find(string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    public void Set(int uniform, float value) => Send(uniform, &value, ShaderUniformDataType.Float, 1);

    public void Set(int uniform, Vector2 value) => Send(uniform, &value, ShaderUniformDataType.Vec2, 1);

    public void Set(int uniform, Vector3 value) => Send(uniform, &value, ShaderUniformDataType.Vec3, 1);

    public void Set(int uniform, Vector4 value) => Send(uniform, &value, ShaderUniformDataType.Vec4, 1);

    public void Set(int uniform, ReadOnlySpan<Vector4> value)
    {
        fixed (Vector4* first = value) Send(uniform, first, ShaderUniformDataType.Vec4, value.Length);
    }

    public void Set(int uniform, in Matrix4x4 value)
    {
        int location = Place(uniform);
        if (location != Absent) Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
    }

    /// <summary>Binds a texture to the program's own slot for it.</summary>
    public void Set(int uniform, uint texture)
    {
        int location = Place(uniform);
        if (location == Absent) return;
        if (slots[uniform] == 0) Set(uniform, (SharedTexture)(slots[uniform] = ++usedSlots));
        Rlgl.ActiveTextureSlot(slots[uniform]);
        Rlgl.EnableTexture(texture);
    }

    public void Set(int uniform, SharedTexture texture) => Send(uniform, &texture, ShaderUniformDataType.Int, 1);

    void Send(int uniform, void* value, ShaderUniformDataType type, int count)
    {
        int location = Place(uniform);
        if (location != Absent) Rlgl.SetUniform(location, value, (int)type, count);
    }
}
