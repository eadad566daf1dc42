namespace Plumefrolic.Content;

/// <summary>A tree as a ball or a player's eye meets it.</summary>
/// <param name="Foot">Height of the ground below it.</param>
/// <param name="Crown">Radius of its crown.</param>
readonly record struct StandingTree(string Kind, Spot Place, double Foot, double Height, double Crown)
{
    public static StandingTree On(HoleGround ground, HoleFile.SingleTree tree)
    {
        (double height, double crown) = TreeKind.All[tree.Kind];
        return new StandingTree(tree.Kind, new Spot(tree.X, tree.Z), ground.Height(tree.X, tree.Z), height * tree.Size, crown * tree.Size);
    }

    public double Top => Foot + Height;

    public override string ToString() => $"the {Kind} at {Place}";
}
