/*
 * Builds two functions per record type from expression trees, so that reflection is needed only
 * while they are compiled. ForEachField makes a block with one step per field, which comes from
 * WriteField or ReadField. Both must go through the same fields in the same order, since the bytes
 * contain nothing that would reveal a mismatch.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace NetMessage;

/// <summary>
/// Reads and writes a record's fields in the order of their declaration, starting with those of the base class. The functions for reading
/// and writing are compiled when they are first needed, because many lists of records stay empty.
/// </summary>
sealed class RecordCodec<T> : Codec<T>
{
    delegate void WriteFunction(T record, WireWriter writer);

    delegate void ReadFunction(T record, ref WireReader reader);

    /// <summary>
    /// These objects appear both in the steps and in the lambdas' parameter lists. Compiling fails
    /// if the two places use different instances.
    /// </summary>
    static readonly ParameterExpression Record = Expression.Parameter(typeof(T));
    static readonly ParameterExpression Writer = Expression.Parameter(typeof(WireWriter));
    /// <summary>
    /// By reference, because the reader is a struct and the caller must see how far it has
    /// advanced.
    /// </summary>
    static readonly ParameterExpression Reader = Expression.Parameter(typeof(WireReader).MakeByRefType());

    WriteFunction? write;
    ReadFunction? read;

    public override void Write(T value, WireWriter writer) =>
        (write ??= Expression.Lambda<WriteFunction>(ForEachField(WriteField), Record, Writer).Compile())(value, writer);

    public override T Read(T value, ref WireReader reader)
    {
        read ??= Expression.Lambda<ReadFunction>(ForEachField(ReadField), Record, Reader).Compile();
        read(value, ref reader);
        return value;
    }

    static BlockExpression ForEachField(Func<MemberExpression, Expression> step) =>
        Expression.Block(typeof(void), GetFields(typeof(T)).Select(field => step(Expression.Field(Record, field))));

    static IEnumerable<FieldInfo> GetFields(Type type)
    {
        const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // Reflection guarantees no order, so the metadata tokens supply that of the declaration.
        IEnumerable<FieldInfo> declared = type.GetFields(Declared).OrderBy(field => field.MetadataToken);
        return type.BaseType is { } parent ? GetFields(parent).Concat(declared) : declared;
    }

    static Expression WriteField(MemberExpression field)
    {
        if (Codecs.IsNumber(field.Type)) return Expression.Call(Writer, nameof(WireWriter.Write), [field.Type], field);
        if (Codecs.IsNumberArray(field.Type, out Type? number))
            return Expression.Call(Writer, nameof(WireWriter.WriteArray), [number], field);
        return Expression.Call(GetCodec(field), nameof(Write), null, field, Writer);
    }

    static Expression ReadField(MemberExpression field)
    {
        if (Codecs.IsNumber(field.Type))
            return Expression.Assign(field, Expression.Call(Reader, nameof(WireReader.Read), [field.Type]));
        // Fills the array that the field already holds. The record must have created it in the
        // right size, because the message contains no length for it.
        if (Codecs.IsNumberArray(field.Type, out Type? number))
            return Expression.Call(Reader, nameof(WireReader.ReadArray), [number], field);
        return Expression.Assign(field, Expression.Call(GetCodec(field), nameof(Read), null, field, Reader));
    }

    /// <summary>
    /// Looked up by the field's declared type while the function is built, not at each call.
    /// </summary>
    static ConstantExpression GetCodec(MemberExpression field) => Expression.Constant(Codecs.Of(field.Type));
}
