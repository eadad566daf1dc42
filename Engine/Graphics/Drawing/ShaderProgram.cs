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

    int[] places = [];
    int[] slots = [];
    int usedSlots;

    /// <summary>Which view's values the program holds now.</summary>
    public int ViewStamp { get; set; }

    public void Use() => Rlgl.EnableShader(id);

    int Place(int value)
    {
        if (value >= places.Length)
        {
            int known = places.Length;
            Array.Resize(ref places, value + 16);
            Array.Resize(ref slots, value + 16);
            Array.Fill(places, Unknown, known, places.Length - known);
        }
        if (places[value] == Unknown) places[value] = Find(ShaderValue.Name(value));
        return places[value];
    }

    int Find(string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    public void Set(int value, float set) => Send(value, &set, ShaderUniformDataType.Float, 1);

    public void Set(int value, Vector2 set) => Send(value, &set, ShaderUniformDataType.Vec2, 1);

    public void Set(int value, Vector3 set) => Send(value, &set, ShaderUniformDataType.Vec3, 1);

    public void Set(int value, Vector4 set) => Send(value, &set, ShaderUniformDataType.Vec4, 1);

    public void Set(int value, ReadOnlySpan<Vector4> set)
    {
        fixed (Vector4* first = set) Send(value, first, ShaderUniformDataType.Vec4, set.Length);
    }

    public void Set(int value, in Matrix4x4 set)
    {
        int place = Place(value);
        if (place != Absent) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(set));
    }

    /// <summary>Binds a texture to the program's own slot for it.</summary>
    public void Set(int value, uint texture)
    {
        int place = Place(value);
        if (place == Absent) return;
        if (slots[value] == 0) Set(value, (SharedTexture)(slots[value] = ++usedSlots));
        Rlgl.ActiveTextureSlot(slots[value]);
        Rlgl.EnableTexture(texture);
    }

    public void Set(int value, SharedTexture texture) => Send(value, &texture, ShaderUniformDataType.Int, 1);

    void Send(int value, void* set, ShaderUniformDataType type, int count)
    {
        int place = Place(value);
        if (place != Absent) Rlgl.SetUniform(place, set, (int)type, count);
    }
}
