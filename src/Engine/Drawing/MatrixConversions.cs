/*
 * Turns row-vector matrices into Skia's column-vector layout, so M12 and M21 swap places.
 */
namespace Engine;

internal static class MatrixConversions
{
    public static SKMatrix ToSkia(this Matrix3x2 matrix) =>
        new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
