using Raylib_cs;

namespace Engine;

/// <summary>All plants of one mesh that a view sees, drawn with one call.</summary>
sealed unsafe class PlantBatch
{
    Plant[] plants = new Plant[64];
    int generation;
    int capacity;
    uint buffer;

    ~PlantBatch() => Gpu.FreeLater(generation, Gpu.FreeVertexBuffer, buffer);

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public void Add(in Plant plant)
    {
        if (Count == plants.Length) Array.Resize(ref plants, Count * 2);
        plants[Count++] = plant;
    }

    /// <summary>Uploads the plants and attaches them to the mesh that is currently bound.</summary>
    public void Bind()
    {
        fixed (Plant* first = plants)
        {
            if (generation != Gpu.Generation || Count > capacity)
            {
                Gpu.FreeLater(generation, Gpu.FreeVertexBuffer, buffer);
                (generation, capacity) = (Gpu.Generation, plants.Length);
                buffer = Rlgl.LoadVertexBuffer(first, capacity * Plant.Bytes, true);
            }
            else
            {
                Rlgl.UpdateVertexBuffer(buffer, first, Count * Plant.Bytes, 0);
            }
        }
        Rlgl.EnableVertexBuffer(buffer);
        for (uint i = 0; i < 2; i++)
        {
            Rlgl.SetVertexAttribute(ShaderProgram.Instance + i, 4, Rlgl.FLOAT, false, Plant.Bytes, (int)i * 16);
            Rlgl.SetVertexAttributeDivisor(ShaderProgram.Instance + i, 1);
            Rlgl.EnableVertexAttribute(ShaderProgram.Instance + i);
        }
    }
}
