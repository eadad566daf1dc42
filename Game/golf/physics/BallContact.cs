using System.Numerics;

namespace Plumefrolic;

/// <summary>What the ball hit in a step. It bounces off when the step is done.</summary>
readonly record struct BallContact<T>(Vector3 Normal, T Kind, bool Found = true);
