using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A compiled shader. It looks up the locations of its values only once, and assigns a slot to each texture.</summary>
sealed unsafe class ShaderProgram(uint id)
{
    /// <summary>The locations of the vertex attributes, the same in every shader.</summary>
    public const uint Position = 0;
    public const uint Normal = 1;
    public const uint Uv = 2;
    public const uint Color = 3;
    public const uint Bones = 4;
    public const uint Weights = 5;
    public const uint Instance = 6;

    const int UnknownLocation = -2;
    const int AbsentLocation = -1;

    int[] locations = [];
    int[] textureSlots = [];
    int usedSlotCount;

    /// <summary>Identifies the view whose values were last sent to the program.</summary>
    public int ViewStamp { get; set; }

    public void Use() => Rlgl.EnableShader(id);

    int GetLocation(int uniform)
    {
        if (uniform >= locations.Length)
        {
            int oldLength = locations.Length;
            Array.Resize(ref locations, uniform + 16);
            Array.Resize(ref textureSlots, uniform + 16);
            Array.Fill(locations, UnknownLocation, oldLength, locations.Length - oldLength);
        }
        if (locations[uniform] == UnknownLocation) locations[uniform] = FindLocation(ShaderUniform.GetName(uniform));
        return locations[uniform];
    }

    int FindLocation(string name)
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
        int location = GetLocation(uniform);
        if (location != AbsentLocation) Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
    }

    /// <summary>Binds a texture to the program's own slot for it.</summary>
    public void Set(int uniform, uint texture)
    {
        int location = GetLocation(uniform);
        if (location == AbsentLocation) return;
        if (textureSlots[uniform] == 0) Set(uniform, (SharedTexture)(textureSlots[uniform] = ++usedSlotCount));
        Rlgl.ActiveTextureSlot(textureSlots[uniform]);
        Rlgl.EnableTexture(texture);
    }

    public void Set(int uniform, SharedTexture texture) => Send(uniform, &texture, ShaderUniformDataType.Int, 1);

    void Send(int uniform, void* value, ShaderUniformDataType type, int count)
    {
        int location = GetLocation(uniform);
        if (location != AbsentLocation) Rlgl.SetUniform(location, value, (int)type, count);
    }
}
