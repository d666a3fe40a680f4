namespace Engine;

public enum ProxyMemberKind { Readable, Changeable, Function }

/// <summary>A value that a function wants, under the name that its errors use.</summary>
public readonly record struct ProxyParameter(string Name, Type Type, bool IsOptional);

/// <summary>One declared member, or one form of a function: what the authors' reference and tests need to know.</summary>
public sealed record ProxyMember(string Name, ProxyMemberKind Kind, bool IsStatic, Type Type, string Summary, params ProxyParameter[] Parameters);
