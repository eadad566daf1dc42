/*
 * Keeps the rows of the costume material table by idx; the first row of an idx stays, and an
 * unknown idx gives null.
 */
namespace Q4;

/// <summary>What clothes can be made of.</summary>
public sealed class MaterialManager : Singleton<MaterialManager>
{
    readonly Dictionary<int, COSTUMEMATINFO> materialScript = [];

    public void Parse() =>
        materialScript.AddRows(BinaryParser.StartLoadData<COSTUMEMATINFO>("COSTUME_MATERIAL_TABLE_data"), static material => material.idx);

    public COSTUMEMATINFO? GetMaterialInfo(int idx) => materialScript.GetValueOrDefault(idx);
}
