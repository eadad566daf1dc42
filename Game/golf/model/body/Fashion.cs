namespace Plumefrolic;

/// <summary>One part of an outfit as it is worn.</summary>
/// <param name="Model">The number of its model; colours are numbers too.</param>
/// <param name="Objects">Its meshes, and joints that only this part has.</param>
sealed record Fashion(int Model, int Color, int HairColor, IReadOnlyList<SceneObject> Objects)
{
    public void TakeOff()
    {
        foreach (SceneObject worn in Objects) worn.Destroy();
    }
}
