namespace Plumefrolic.Content;

/// <summary>The rough measures of a tree at size 1, for its shadow.</summary>
readonly record struct TreeForm(float Radius, float CrownMiddle, float CrownHalfHeight)
{
    public static TreeForm Of(string kind) => kind switch
    {
        "round" => new TreeForm(3.6f, 5.9f, 3f),
        "blossom" => new TreeForm(2.9f, 4.1f, 2f),
        "poplar" => new TreeForm(1.9f, 6f, 5.8f),
        "pine" => new TreeForm(2.7f, 5.8f, 5.5f),
        "umbrella" => new TreeForm(4.2f, 7.4f, 1.7f),
        "bush" => new TreeForm(1.3f, 0.6f, 0.7f),
        _ => throw new InvalidDataException($"unknown tree '{kind}'"),
    };
}
